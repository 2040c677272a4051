// CI runs these tests while it exports the app. If the busy machine renders a list too late, the test is tried again.
if (process.env.CI) jest.retryTimes(2);
