/*
 * Checks the prefilled form address: a plus sign must be escaped, as it could be read as a space
 * in a query, and an empty or missing number adds nothing.
 */
import { workReportAddress } from './workReportAddress';

test.each([
  ['0900000001', '?prefill_employeePhone=0900000001&hide_employeePhone=1'],
  ['+84900000001', '?prefill_employeePhone=%2B84900000001&hide_employeePhone=1'],
  ['', ''],
  [undefined, ''],
])('the form for the phone %j', (phone, query) =>
  expect(workReportAddress('https://forms.example/a', phone)).toBe(`https://forms.example/a${query}`),
);
