/*
 * Pins where the four functions that remove marks agree and differ, and what `htmlToText` keeps of
 * a note.
 */
import { foldMarks, htmlToText, normalizeVi, removeAccents, removeVNSign } from './text';

// A sign at the end leaves a "-" because trimming comes before the signs are replaced: "sữa đá!"
// ends in "sua-da-". "Å" is in neither letter table and becomes "-" too. In the decomposed row the
// two combining marks and the space after them are one run, so they give a single "-".
test.each([
  ['Phở Bò Tái', 'pho-bo-tai'],
  ['Đậu hũ chiên', 'dau-hu-chien'],
  ['Bún chả - Hà Nội', 'bun-cha-ha-noi'],
  ['CƠM GÀ', 'com-ga'],
  ['  Cà phê sữa đá!  ', 'ca-phe-sua-da-'],
  ['Trà (nóng)', 'tra-nong-'],
  ['Åsa', '-sa'],
  ['Crème Brûlée Ñ', 'creme-brulee-n'],
  ['a--b  c', 'a-b-c'],
  ['Pho\u031b\u0309 bo', 'pho-bo'],
  ['', ''],
  [undefined, ''],
  [12, ''],
])('%j is stored as "%s"', (name, folded) => expect(removeVNSign(name)).toBe(folded));

test('the ways to remove marks differ in “đ”, capitals and decomposed letters', () => {
  const name = 'Đồ uống ĐÁ';
  expect(removeAccents(name)).toBe('Do uong DA');
  expect(foldMarks(name)).toBe('đo uong đa');
  expect(normalizeVi(name)).toBe('do uong da');
  const decomposed = 'Bếp'.normalize('NFD');
  expect(removeAccents(decomposed)).toBe(decomposed);
  expect(normalizeVi(decomposed)).toBe('bep');
});

test('every precomposed Vietnamese letter is known', () => {
  // No tone and the five tone marks. Each is composed with its letter by `normalize('NFC')` below,
  // since `removeAccents` replaces only precomposed letters.
  const marks = ['', '\u0300', '\u0301', '\u0303', '\u0309', '\u0323'];
  const stems = { a: 'aăâ', e: 'eê', i: 'i', o: 'oôơ', u: 'uư', y: 'y' };
  for (const [base, forms] of Object.entries(stems))
    for (const form of forms)
      for (const mark of marks) {
        const letter = (form + mark).normalize('NFC');
        expect(removeVNSign(letter.toUpperCase())).toBe(base);
        expect(removeAccents(letter)).toBe(base);
      }
});

test.each([
  [null, null],
  ['', null],
  ['<p class="x">Một</p><p></p><P></P><p>Hai&nbsp;&amp; ba</p>', 'Một\n\nHai &amp; ba'],
  ['a<br>b<BR />c<br clear="all">d', 'a\nb\ncd'],
  ['<pre>x</pre><b\nclass="y">z</b>', 'xz'],
])('the HTML %j is shown as %j', (html, text) => expect(htmlToText(html)).toBe(text));
