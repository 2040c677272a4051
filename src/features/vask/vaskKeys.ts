const execution = ['vask', 'thuc-hien-cong-viec'] as const;

/** What the cache holds of the tasks of a shift. */
export const congViecCuaCaKeys = {
  shiftTaskRoot: [...execution, 'ca-cua-toi'],
  escalationsToMeRoot: ['vask', 'giam-sat-van-hanh', 'bao-len-toi-toi'],
};

/** What it holds of single tasks. */
export const vaskTaskDetailKeys = {
  detail: (taskId: string) => [...execution, 'task', taskId],
};

/** What it holds of the closing of shifts. */
export const cuoiCaKhepVaBanGiaoKeys = {
  root: [...execution, 'cuoi-ca-khep-va-ban-giao'],
};
