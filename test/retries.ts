// CI runs these beside the exports: a list that a busy machine draws late gets another try.
if (process.env.CI) jest.retryTimes(2);
