/*
 * Merges three versions of a note field by field: what its author last saw, what the author has
 * now and what the service holds. The person is asked only if there are conflicts, and one answer
 * settles all of them.
 */
import { askWhose } from '@/platform/askWhose';
import { compareFacts } from '@/utils/compareFacts';
import { NOTE_RESULTS } from '../interviewNotes';
import { noteFactsOf, type NoteValues } from './noteValues';

type Fact = keyof NoteValues;

const LABELS: Record<Fact, string> = {
  result: 'Kết quả',
  resultReason: 'Lý do',
  comment: 'Nhận xét',
  content: 'Nội dung trao đổi',
  nextStep: 'Việc tiếp theo',
};
const TEXTS: readonly Fact[] = ['resultReason', 'comment', 'content', 'nextStep'];

/**
 * Serves every field: a key of a result is shown as its label, other text as it stands, and an
 * empty one as 'để trống'.
 */
const quoted = (text: string) =>
  text ? `“${NOTE_RESULTS.find(({ key }) => key === text)?.label ?? text}”` : 'để trống';

/**
 * What is to be saved of a note that may have been changed elsewhere since its author saw it; undefined when the author
 * wants to look again first.
 */
export async function agreeOnNote(
  candidate: string,
  seen: NoteValues,
  mine: NoteValues,
  held: NoteValues,
): Promise<NoteValues | undefined> {
  const [before, own, now] = [seen, mine, held].map(noteFactsOf);
  const { unchanged, conflicts } = compareFacts<Fact>(before!, own!, now!, TEXTS);
  const facts = conflicts.map(
    (each) => `${LABELS[each.fact]}\n• Đã lưu: ${quoted(each.theirs)}\n• Của bạn: ${quoted(each.mine)}`,
  );
  const choice = conflicts.length
    ? await askWhose({
        title: 'Nhận xét này vừa được sửa',
        message: [`Buổi với ${candidate}`, ...facts, 'Bạn muốn lưu theo bên nào?'].join('\n\n'),
        later: 'Quay lại',
        theirs: 'Giữ bản đã lưu',
        mine: 'Lấy của tôi',
      })
    : 'mine';
  if (!choice) return undefined;
  // Fields in `unchanged` come from `held` whatever the answer, so that a change made elsewhere to
  // a field the author left alone isn't overwritten.
  const theirs = [...unchanged, ...(choice === 'theirs' ? conflicts.map(({ fact }) => fact) : [])];
  return { ...mine, ...Object.fromEntries(theirs.map((fact) => [fact, held[fact]])) };
}
