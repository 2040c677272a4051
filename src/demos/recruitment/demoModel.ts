// The records of the offline demo. Only types, so that importing them doesn't load the demo's store.

/** Instants are ISO texts in UTC; an optional field without a value is left out. */
export type RecruitMockData = {
  /** The time that counts as now in the demo, whatever the phone's clock says. */
  nowIso: string;
  /** Restaurants and offices. */
  units: readonly { id: string; name: string }[];
  people: readonly { id: string; name: string; title: string; unitId: string }[];
  requisitions: readonly {
    id: string;
    unitId: string;
    position: string;
    headcount: number;
    status: 'dang-tuyen' | 'da-dung';
  }[];
  candidates: readonly { id: string; name: string }[];
  applications: readonly MockApplication[];
  interviews: readonly MockInterview[];
  /** Job titles for which there may be a guide. */
  titles: readonly { id: string; name: string }[];
  /** By job title. */
  guides: Readonly<Record<string, MockGuide>>;
};

export type MockGuide = { titleId: string; html: string; updatedById: string; updatedIso: string };

export type MockApplication = {
  id: string;
  candidateId: string;
  requisitionId?: string;
  unitId: string;
  position: string;
  titleId?: string;
  /** The recruiter in charge. */
  ownerId: string;
  open: boolean;
  closedOutcome?: string;
};

export type MockChange = { atIso: string; byId: string; reason?: string } & (
  { kind: 'doi-gio'; fromIso: string; toIso: string } | { kind: 'huy' }
);

export type MockInterview = {
  id: string;
  applicationId: string;
  /** Booked in advance, or met without an appointment. */
  kind: 'hen-truoc' | 'khong-hen';
  startIso: string;
  durationMin?: number;
  /** "Tại cửa hàng …" at a store. */
  place?: string;
  /** Of an online meeting. */
  link?: string;
  participantIds: readonly string[];
  note?: string;
  cancelled: boolean;
  /** Oldest first. */
  changes: readonly MockChange[];
  createdById: string;
  /** At most one for each person. */
  recordings: readonly MockRecording[];
  /** At most one for each author. */
  records: readonly MockRecord[];
};

export type MockResult = 'dat' | 'khong-dat' | 'can-danh-gia-them';

/** What an interviewer fills in. */
export type MockRecordFields = {
  result?: MockResult;
  reason: string;
  comment: string;
  content: string;
  nextStep: string;
  /** An address that begins with "demo:" stands for an invented photo without a file. */
  photos: readonly { uri: string; name: string }[];
};

export type MockRecordStatus = 'da-ghi' | 'nhap';

export type MockRecord = MockRecordFields & {
  authorId: string;
  enteredById: string;
  updatedById: string;
  status: MockRecordStatus;
  updatedIso: string;
};

export type MockRecording = {
  id: string;
  recordedById: string;
  recordedIso: string;
  durationSec: number;
  consent: true;
};

/** What a write returns: the changed data, or the error message to show. */
export type MockRuleResult = { ok: true; interviewId: string; data: RecruitMockData } | { ok: false; error: string };
