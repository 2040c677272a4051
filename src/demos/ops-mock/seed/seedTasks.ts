/*
 * Writes out the morning's tasks in a short form and expands them into full `OpsTask` objects.
 * Step makers produce the steps, `done` attaches a result to those already carried out, and the
 * inner `task` helper fills in defaults, ids, evidence and history entries. Times arrive in two
 * forms: task and trail times are ISO strings already made with `at` or `tomorrow`, while the time
 * in a step's result is a clock string that the helper converts. Ids are built from positions, so
 * the order of steps and trail entries matters.
 */
import type { OpsStep, OpsTask, OpsVerdict } from '../opsTypes';
import { fridgeGuide } from './seedGuides';
import { closing, markStep, measureStep } from './seedParts';
import { seedName, type SeedPersonId, type SeedTitle } from './seedPeople';
import { SEED_PHOTO } from './seedPictures';

/**
 * Taken from the maker's return type, so it has no `closeMode` yet; `task` supplies that through
 * `closing`.
 */
type Step = ReturnType<typeof markStep>;
/**
 * `at` is a clock time such as '08:55', not an ISO string. `verdict` may be left out and then
 * counts as 'dat'. `measure` belongs to measured steps; for the others the result simply has no
 * such field.
 */
type Done = { by: SeedPersonId; at: string; label: string; verdict?: OpsVerdict; measure?: number };

/** A step with its result and the evidence given with it. */
const done = (step: Step, { by, at, label, verdict = 'dat', measure }: Done) => ({
  ...step,
  done: { byName: seedName(by), at, label, verdict, measure },
});

/**
 * The time here is already ISO, unlike `Done.at`, so callers wrap the clock in `at(...)`
 * themselves.
 */
type Entry = readonly [atIso: string, text: string];

/**
 * The short form of a task. Only fields with a sensible default or a rare use are optional.
 * `createdIso`, `ownerId` and `ownerName` are absent on purpose of the type: the helper derives
 * them, so an entry cannot set them to something that contradicts its trail or owner.
 */
type Task = Pick<OpsTask, 'name' | 'status'> &
  Partial<
    Pick<
      OpsTask,
      | 'ownedVia'
      | 'closeMode'
      | 'important'
      | 'bundleId'
      | 'handover'
      | 'droppedFromShift'
      | 'exposedToAssigner'
      | 'reviewTitle'
      | 'reviewAfterFinishMinutes'
      | 'assignedByName'
      | 'sourceTaskId'
      | 'sourceStepId'
      | 'cancel'
      | 'origin'
      | 'family'
      | 'startIso'
      | 'enteredPoolIso'
      | 'reportedAtIso'
      | 'reviewDeadlineIso'
    >
  > & {
    /**
     * Leave this out for a task that nobody holds: `ownerId` becomes null and `ownerName` is not
     * set at all.
     */
    owner?: SeedPersonId;
    /**
     * Must be a title found in `SEED_PEOPLE`, but it is not tied to the owner's own title. CV-15
     * asks for 'Phục vụ' while its owner NV-02 is 'Phụ bếp'.
     */
    roleTitle: SeedTitle;
    /**
     * A full ISO time, normally from `at`; CV-07 uses `tomorrow` because its work lies on the next
     * day.
     */
    deadlineIso: string;
    /**
     * Finished and open steps can be mixed. CV-02 has its first step wrapped in `done` and its
     * second left plain, which makes it half finished.
     */
    steps: readonly (Step | ReturnType<typeof done>)[];
    /** The history of the task. It begins with how the task was created. */
    trail: readonly [Entry, ...Entry[]];
  };

const BY_SCHEDULE = 'Tạo tự động theo lịch ca sáng';
const BY_NIGHT_SCHEDULE = 'Tạo tự động theo lịch ca đêm';
/**
 * Second trail entry of CV-05 and CV-06, stamped 06:00, the moment the morning shift starts.
 */
const NIGHT_HANDOVER = 'Kết ca: bàn giao sang ca sau kèm phần đã làm';
const NIGHT_SHIFT = 'Ca đêm hôm trước';
/**
 * Looks the name up by id, so history lines follow a change of name in `SEED_PEOPLE`.
 */
const claimed = (by: SeedPersonId) => `${seedName(by)} đã nhận việc`;
/**
 * Used on the tasks with status 'cho-duyet', where its trail time equals `reportedAtIso`: 09:58
 * for CV-08 and 09:18 for CV-09. Change both together.
 */
const reported = (by: SeedPersonId) => `${seedName(by)} báo xong — vào hàng chờ nghiệm thu`;
/**
 * `number` is the task's place in the event bundle, 1 to 4 for CV-14 to CV-17. The total of 4 is
 * fixed text, so adding a task to the bundle means editing it here too.
 */
const ofEvent = (number: number) => `${seedName('NV-01')} khởi tạo bộ “Bộ tiệc ngoài 100 khách” (việc ${number}/4)`;
/**
 * Shared by the cancel reason and the trail of CV-18, so the two places cannot drift apart.
 */
const OLD_FILTER = 'Bảo trì đã thay lưới lọc từ chiều hôm qua, việc không còn lý do thực hiện';

/**
 * Serves both levels: steps receive it as their `more` argument, and `reviewed` spreads it into a
 * task. Marking a task does not mark its steps. In CV-03 the first step passes it and is
 * important, while the temperature step does not and stays false.
 */
const important = { important: true };
/**
 * `as const` keeps 'nghiem-thu' as a literal; widened to string it would no longer fit
 * `OpsCloseMode`. Through `closing`, the mode also reaches each step of the task.
 */
const reviewed = { ...important, closeMode: 'nghiem-thu' } as const;
/**
 * Replaces the helper's 'theo-lich' and 'theo-ca' defaults and joins the task to the event bundle.
 * It shares no key with `reviewed`, so CV-14 can spread both in either order.
 */
const event = { origin: 'su-kien', family: 'khong-theo-ca', bundleId: 'BO-SK-1' } as const;

/** The tasks of the morning shift. `at` returns a time of the same day, `tomorrow` a time of the next. */
export function seedTasks(at: (clock: string) => string, tomorrow: (clock: string) => string): OpsTask[] {
  // The order of the spread decides what wins. Defaults come before `given`, so an entry can
  // override `important`, `origin` and `family`; the computed `closeMode`, `steps` and `trail`
  // come after it. `owner` is taken out first because `OpsTask` stores it as `ownerId` and
  // `ownerName`. `createdIso` is the time of the first trail entry: CV-07 counts as created at
  // 07:10 today although it starts at 08:00 tomorrow. The trail type demands at least one entry,
  // so that read cannot miss.
  const task = (id: string, { owner, steps, trail, closeMode = 'tu-dong', ...given }: Task): OpsTask => ({
    id,
    important: false,
    ownerId: owner ?? null,
    ...(owner && { ownerName: seedName(owner) }),
    origin: 'theo-lich',
    family: 'theo-ca',
    createdIso: trail[0][0],
    ...given,
    closeMode,
    steps: closing(steps, closeMode).map((step, index): OpsStep => {
      // Numbered from 1 by position, giving 'CV-19-dv-1' for the first step of CV-19. CV-KP-1
      // names exactly that id in `sourceStepId`, so putting another step before it would point the
      // correction at the wrong one.
      const stepId = `${id}-dv-${index + 1}`;
      // Only steps wrapped by `done` have this key, and the check also narrows the type for the
      // lines below. An open step gets an empty evidence list and no `result`.
      if (!('done' in step)) return { ...step, id: stepId, evidences: [] };
      // Separates the seed's own `done` record from the step, so it does not end up in the
      // finished `OpsStep`.
      const { done: doing, ...facts } = step;
      const { byName, label, verdict, measure } = doing;
      // Always on the scenario's day, even for work of the night shift: '02:40' in CV-05 is early
      // that same morning. One value serves the evidence and the result, so their times agree.
      const atIso = at(doing.at);
      // Both step makers put exactly one kind in the list, so the first entry exists. The evidence
      // shown is thus of the kind that the step asks for.
      const kind = step.evidenceRequired[0]!;
      // Spreading `false` adds nothing, so only 'anh' evidence gets a `uri`. `measure` is compared
      // with undefined rather than tested for truth, which keeps a reading of 0. The verdict comes
      // from the entry and is not worked out from the range: CV-08 records -5 within -8 to -2 and
      // passes by the default 'dat', so a seed reading outside its range needs its verdict written
      // by hand.
      return {
        ...facts,
        id: stepId,
        evidences: [{ id: `${stepId}-bc-1`, kind, ...(kind === 'anh' && { uri: SEED_PHOTO }), label, byName, atIso }],
        result: { verdict, ...(measure !== undefined && { measure }), byName, atIso },
      };
    }),
    trail: trail.map(([atIso, text], index) => ({ id: `${id}-tr-${index + 1}`, text, atIso })),
  });

  // Times are chosen around the scenario's 10:30. CV-02 was due at 09:30 with a step still open,
  // so it is late, while CV-01 has until 11:30. Recorded results and trail entries lie before
  // 10:30, and trail entries run from oldest to newest; keep both when adding a task. Some entries
  // depend on each other: CV-19 fails at 08:20, and CV-KP-1 opens at 08:20 as its correction and
  // refers back to it by id.
  return [
    task('CV-01', {
      name: 'Kiểm tra nhiệt độ tủ mát hải sản',
      status: 'dang-lam',
      owner: 'NV-01',
      ownedVia: 'nhan',
      roleTitle: 'Quản lý ca',
      deadlineIso: at('11:30'),
      steps: [
        measureStep('Nhiệt độ tủ mát khu hải sản sống', [0, 4, '°C'], 'anh', {
          correctionTemplateName: 'Xử lý tủ mát lệch nhiệt độ',
          guide: fridgeGuide(),
        }),
        markStep('Kiểm tra nắp đậy và nhãn ngày nhập', 'Mọi khay có nắp và nhãn ngày nhập'),
      ],
      trail: [
        [at('06:05'), BY_SCHEDULE],
        [at('06:40'), claimed('NV-01')],
      ],
    }),
    task('CV-02', {
      name: 'Vệ sinh khu sơ chế đầu ca',
      status: 'dang-lam',
      ...reviewed,
      owner: 'NV-02',
      ownedVia: 'nhan',
      roleTitle: 'Phụ bếp',
      deadlineIso: at('09:30'),
      reviewDeadlineIso: at('12:00'),
      steps: [
        done(markStep('Rửa và khử trùng mặt bàn sơ chế', 'Mặt bàn sạch và đã khử trùng', 'anh', important), {
          by: 'NV-02',
          at: '08:55',
          label: 'Mặt bàn sau khử trùng',
        }),
        markStep('Vệ sinh rãnh thoát sàn khu sơ chế', 'Rãnh sạch, không đọng cặn', 'anh', important),
      ],
      trail: [
        [at('06:05'), BY_SCHEDULE],
        [at('06:20'), claimed('NV-02')],
      ],
    }),
    task('CV-03', {
      name: 'Nhận và kiểm hàng hải sản sống buổi sáng',
      status: 'chua-ai-nhan',
      ...reviewed,
      roleTitle: 'Bếp chính',
      deadlineIso: at('11:45'),
      reviewDeadlineIso: at('13:30'),
      steps: [
        markStep('Đối chiếu phiếu giao với hàng thực nhận', 'Số lượng khớp phiếu giao', 'anh', important),
        measureStep('Nhiệt độ thùng vận chuyển khi nhận', [0, 6, '°C'], 'anh', {
          correctionTemplateName: 'Xử lý hàng nhận lệch nhiệt độ',
        }),
      ],
      trail: [[at('06:05'), BY_SCHEDULE]],
    }),
    task('CV-04', {
      name: 'Lau kính mặt tiền và bảng giá',
      status: 'chua-ai-nhan',
      roleTitle: 'Tạp vụ',
      family: 'rieng-ca',
      deadlineIso: at('12:15'),
      steps: [markStep('Lau kính mặt tiền hai mặt', 'Kính sạch, không vệt nước')],
      trail: [[at('08:00'), BY_SCHEDULE]],
    }),
    task('CV-05', {
      name: 'Kiểm kê ly tách còn dở của ca đêm',
      status: 'chua-ai-nhan',
      roleTitle: 'Phục vụ',
      deadlineIso: at('12:30'),
      enteredPoolIso: at('06:00'),
      handover: { fromShift: NIGHT_SHIFT, doneSummary: 'Ca trước đã ghi kết quả 1/2 đầu việc' },
      steps: [
        done(measureStep('Đếm ly thuỷ tinh khu quầy bar', [120, 200, 'chiếc'], 'danh-dau'), {
          by: 'NV-07',
          at: '02:40',
          label: 'Đã đếm 156 chiếc',
          measure: 156,
        }),
        measureStep('Đếm tách sứ khu phục vụ', [80, 160, 'chiếc'], 'danh-dau'),
      ],
      trail: [
        [at('02:00'), BY_NIGHT_SCHEDULE],
        [at('06:00'), NIGHT_HANDOVER],
      ],
    }),
    task('CV-06', {
      name: 'Kiểm tra hệ thống lọc nước bể hải sản',
      status: 'dang-lam',
      owner: 'NV-01',
      roleTitle: 'Quản lý ca',
      deadlineIso: at('13:00'),
      handover: { fromShift: NIGHT_SHIFT, doneSummary: 'Ca trước đã súc rửa lõi lọc thô, còn lại phần đo lưu lượng' },
      steps: [
        done(markStep('Súc rửa lõi lọc thô', 'Lõi lọc sạch, nước xả trong'), {
          by: 'NV-07',
          at: '03:50',
          label: 'Lõi lọc sau khi súc rửa',
        }),
        measureStep('Lưu lượng nước hồi về bể', [18, 30, 'lít/phút']),
      ],
      trail: [
        [at('03:15'), BY_NIGHT_SCHEDULE],
        [at('06:00'), NIGHT_HANDOVER],
      ],
    }),
    task('CV-07', {
      name: 'Chuẩn bị nước chấm cho ca sáng mai',
      status: 'dang-lam',
      owner: 'NV-01',
      ownedVia: 'giao',
      assignedByName: seedName('NV-03'),
      roleTitle: 'Quản lý ca',
      origin: 'theo-mau',
      family: 'khong-theo-ca',
      startIso: tomorrow('08:00'),
      deadlineIso: tomorrow('09:30'),
      steps: [markStep('Pha ba loại nước chấm theo định lượng', 'Đủ ba loại, đã nếm và chiết chai')],
      trail: [[at('07:10'), `${seedName('NV-03')} giao trước cho ${seedName('NV-01')} — bắt đầu 08:00 ngày mai`]],
    }),
    task('CV-08', {
      name: 'Vệ sinh máy làm đá',
      status: 'cho-duyet',
      ...reviewed,
      owner: 'NV-03',
      ownedVia: 'nhan',
      roleTitle: 'Bếp chính',
      reviewTitle: 'Quản lý ca',
      deadlineIso: at('10:00'),
      reportedAtIso: at('09:58'),
      reviewDeadlineIso: at('11:15'),
      steps: [
        done(markStep('Xả cạn và lau khoang chứa đá', 'Khoang sạch, không mùi lạ', 'anh', important), {
          by: 'NV-03',
          at: '09:40',
          label: 'Khoang chứa đá sau vệ sinh',
        }),
        done(measureStep('Nhiệt độ khoang sau khi chạy lại', [-8, -2, '°C']), {
          by: 'NV-03',
          at: '09:55',
          label: 'Đồng hồ hiện -5 °C',
          measure: -5,
        }),
      ],
      trail: [
        [at('06:05'), BY_SCHEDULE],
        [at('09:20'), claimed('NV-03')],
        [at('09:58'), reported('NV-03')],
      ],
    }),
    task('CV-09', {
      name: 'Kiểm tra bình chữa cháy khu bếp',
      status: 'cho-duyet',
      ...reviewed,
      owner: 'NV-01',
      roleTitle: 'Quản lý ca',
      deadlineIso: at('10:00'),
      reportedAtIso: at('09:18'),
      reviewDeadlineIso: at('13:00'),
      steps: [
        done(
          markStep(
            'Kiểm tra kim đồng hồ áp suất và niêm phong từng bình',
            'Mọi bình đạt cả ba điểm kiểm',
            'anh',
            important,
          ),
          { by: 'NV-01', at: '09:15', label: 'Dãy bình khu bếp' },
        ),
      ],
      trail: [
        [at('06:05'), BY_SCHEDULE],
        [at('09:18'), reported('NV-01')],
      ],
    }),
    task('CV-10', {
      name: 'Sắp bàn khu VIP cho khách đặt trước',
      status: 'dang-lam',
      owner: 'NV-07',
      roleTitle: 'Phục vụ',
      deadlineIso: at('12:00'),
      droppedFromShift: true,
      exposedToAssigner: true,
      steps: [
        done(markStep('Trải khăn và xếp bộ đồ ăn bàn VIP 1-4', 'Bốn bàn đã set-up đúng sơ đồ'), {
          by: 'NV-07',
          at: '08:30',
          label: 'Bàn VIP 1-4 đã trải khăn',
        }),
        markStep('Chuẩn bị ly và khăn lạnh', 'Đủ ly và khăn lạnh cho bốn bàn'),
      ],
      trail: [
        [at('06:05'), BY_SCHEDULE],
        [at('08:05'), claimed('NV-07')],
        [at('09:05'), `${seedName('NV-07')} rời ca — phần đang làm dở chuyển cho người giao việc`],
      ],
    }),
    task('CV-11', {
      name: 'Bật thiết bị bếp và kiểm tra gas',
      status: 'xong',
      owner: 'NV-03',
      roleTitle: 'Bếp chính',
      bundleId: 'BO-CA-1',
      deadlineIso: at('07:00'),
      steps: [
        done(markStep('Kiểm tra van gas và đường ống', 'Không rò rỉ tại mọi khớp nối', 'danh-dau'), {
          by: 'NV-03',
          at: '06:35',
          label: 'Không rò rỉ',
        }),
      ],
      trail: [
        [at('06:05'), BY_SCHEDULE],
        [at('06:36'), 'Tự đóng: Công việc tự đóng — Xong.'],
      ],
    }),
    task('CV-12', {
      name: 'Kiểm tra vệ sinh khu khách trước giờ mở',
      status: 'xong',
      owner: 'NV-04',
      roleTitle: 'Tạp vụ',
      bundleId: 'BO-CA-1',
      deadlineIso: at('07:30'),
      steps: [
        done(markStep('Kiểm tra sàn, bàn ghế và khu vệ sinh khách', 'Toàn khu khách sạch, sẵn sàng đón khách'), {
          by: 'NV-04',
          at: '07:05',
          label: 'Khu khách trước giờ mở',
        }),
      ],
      trail: [
        [at('06:05'), BY_SCHEDULE],
        [at('07:06'), 'Tự đóng: Công việc tự đóng — Xong.'],
      ],
    }),
    task('CV-13', {
      name: 'Chuẩn bị quầy đá và ly phục vụ',
      status: 'dang-lam',
      owner: 'NV-05',
      ownedVia: 'nhan',
      roleTitle: 'Thu ngân',
      bundleId: 'BO-CA-1',
      deadlineIso: at('11:00'),
      steps: [markStep('Đổ đầy khay đá và đánh bóng ly', 'Khay đá đầy, ly đã đánh bóng')],
      trail: [
        [at('06:05'), BY_SCHEDULE],
        [at('06:50'), claimed('NV-05')],
      ],
    }),
    task('CV-14', {
      name: 'Chuẩn bị hải sản tươi cho tiệc',
      status: 'chua-ai-nhan',
      ...reviewed,
      ...event,
      roleTitle: 'Bếp chính',
      deadlineIso: at('16:00'),
      reviewAfterFinishMinutes: 60,
      steps: [
        markStep('Kiểm tra hàng sống còn khoẻ theo danh mục tiệc', 'Đủ số lượng và hàng còn khoẻ', 'anh', important),
      ],
      trail: [[at('08:20'), ofEvent(1)]],
    }),
    task('CV-15', {
      name: 'Set-up bàn tiệc 100 khách',
      status: 'dang-lam',
      ...event,
      owner: 'NV-02',
      ownedVia: 'giao',
      assignedByName: seedName('NV-01'),
      roleTitle: 'Phục vụ',
      deadlineIso: at('16:30'),
      steps: [
        done(markStep('Trải khăn, xếp ghế và bộ đồ ăn theo sơ đồ', 'Bàn đã set-up đúng sơ đồ'), {
          by: 'NV-02',
          at: '10:10',
          label: 'Đã trải khăn 6/10 dãy bàn',
        }),
      ],
      trail: [
        [at('08:20'), ofEvent(2)],
        [at('09:50'), claimed('NV-02')],
      ],
    }),
    task('CV-16', {
      name: 'Kiểm tra âm thanh ánh sáng',
      status: 'chua-ai-nhan',
      ...event,
      roleTitle: 'Nhân viên bảo trì',
      deadlineIso: at('17:00'),
      steps: [markStep('Chạy thử micro, loa và đèn sân khấu', 'Mọi kênh chạy được', 'video')],
      trail: [[at('08:20'), ofEvent(3)]],
    }),
    task('CV-17', {
      name: 'In và dán thực đơn tiệc',
      status: 'chua-ai-nhan',
      ...event,
      roleTitle: 'Thu ngân',
      deadlineIso: at('17:15'),
      steps: [markStep('In thực đơn theo số bàn và dán tại từng bàn', 'Đủ thực đơn tại mọi bàn')],
      trail: [[at('08:20'), ofEvent(4)]],
    }),
    task('CV-18', {
      name: 'Thay lưới lọc máy hút mùi',
      status: 'da-huy',
      roleTitle: 'Nhân viên bảo trì',
      deadlineIso: at('11:00'),
      cancel: { reason: OLD_FILTER, byName: seedName('NV-03'), atIso: at('07:40') },
      steps: [markStep('Tháo và thay lưới lọc mỡ', 'Lưới lọc mới đã lắp')],
      trail: [
        [at('06:05'), BY_SCHEDULE],
        [at('07:40'), `${seedName('NV-03')} huỷ công việc — ${OLD_FILTER}`],
      ],
    }),
    task('CV-19', {
      name: 'Kiểm tra hạn dùng gia vị khu bếp nóng',
      status: 'khong-dat',
      owner: 'NV-02',
      roleTitle: 'Phụ bếp',
      deadlineIso: at('09:00'),
      steps: [
        done(
          markStep('Đối chiếu hạn dùng từng hũ gia vị', 'Không còn hũ quá hạn trên kệ', 'anh', {
            correctionTemplateName: 'Loại bỏ gia vị quá hạn và bổ sung hàng mới',
          }),
          { by: 'NV-02', at: '08:20', label: 'Ba hũ quá hạn trên kệ', verdict: 'khong-dat' },
        ),
      ],
      trail: [
        [at('06:05'), BY_SCHEDULE],
        [at('08:20'), 'Kết quả không đạt — đã mở việc khắc phục'],
        [at('08:21'), 'Tự đóng: Công việc tự đóng — Không đạt. Việc khắc phục đã mở.'],
      ],
    }),
    task('CV-20', {
      name: 'Chuẩn bị nguyên liệu bàn giao cho ca chiều',
      status: 'dang-lam',
      owner: 'NV-04',
      ownedVia: 'nhan',
      roleTitle: 'Tạp vụ',
      deadlineIso: at('15:30'),
      steps: [
        done(markStep('Sơ chế rau củ cho ca chiều', 'Đủ định lượng, đã bọc và ghi nhãn'), {
          by: 'NV-04',
          at: '10:05',
          label: 'Rau củ đã sơ chế',
        }),
        markStep('Rã đông hải sản theo định lượng ca chiều', 'Đủ định lượng, rã đông đúng cách'),
      ],
      trail: [
        [at('06:05'), BY_SCHEDULE],
        [at('09:30'), claimed('NV-04')],
      ],
    }),
    task('CV-21', {
      name: 'Châm gia vị bàn khu A',
      status: 'chua-ai-nhan',
      roleTitle: 'Quản lý ca',
      family: 'rieng-ca',
      deadlineIso: at('12:45'),
      steps: [
        markStep('Châm đủ ba loại gia vị cho từng bàn khu A', 'Mọi bàn khu A đủ ba loại gia vị, lọ sạch', 'danh-dau'),
      ],
      trail: [[at('09:10'), BY_SCHEDULE]],
    }),
    task('CV-22', {
      name: 'Gấp khăn ăn dự phòng ca chiều',
      status: 'chua-ai-nhan',
      roleTitle: 'Quản lý ca',
      family: 'rieng-ca',
      deadlineIso: at('13:30'),
      steps: [
        markStep('Gấp 120 khăn ăn kiểu quạt và xếp vào khay dự phòng', 'Đủ 120 khăn đã gấp, khay đã phủ và cất kệ'),
      ],
      trail: [[at('09:40'), BY_SCHEDULE]],
    }),
    task('CV-KP-1', {
      name: 'Loại bỏ gia vị quá hạn và bổ sung hàng mới',
      status: 'dang-lam',
      owner: 'NV-02',
      roleTitle: 'Phụ bếp',
      origin: 'khac-phuc',
      family: 'khong-theo-ca',
      deadlineIso: at('11:00'),
      sourceTaskId: 'CV-19',
      sourceStepId: 'CV-19-dv-1',
      steps: [markStep('Loại bỏ hũ quá hạn và ghi phiếu bổ sung', 'Đã loại bỏ hũ quá hạn và ghi phiếu bổ sung')],
      trail: [[at('08:20'), 'Tự động mở việc khắc phục: kết quả không đạt tại “Đối chiếu hạn dùng từng hũ gia vị”']],
    }),
  ];
}
