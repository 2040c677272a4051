/*
 * Lists the task templates of a store and creates single tasks, from a template or from fields
 * written by the caller. Both ways of creating share the fields in order, build a task with
 * blankTask and end in begin, which checks the assignee, stores the task and answers with its
 * details. The permission and the store are checked before anything is looked up or created.
 */
import type { Context, Hono } from 'hono';
import { z } from 'zod';
import type { VaskWorkTemplate } from '@/utils/vask/operationRecords';
import { ok } from '../answers';
import { jobTitles } from '../data/hrmEmployees';
import { planItem, templateOf, templates, type TemplateRecord } from '../data/vaskTemplates';
import { note, tasks } from '../data/vaskTasks';
import { blankTask, ofTemplate, personOf, plannedChecklist, type TaskRecord } from '../data/vaskTaskMaking';
import { myId } from '../hrmAnswers';
import { bodyOf, fields, queryOf } from '../requests';
import { asTaskDetail, EXECUTION, need, needStaff, needStore, stop, timeField } from '../vaskAnswers';

const ADHOC = 'staff.manager.vask.adhoc';

/**
 * An id without a known title is shown as it is, so the list of names keeps the same length as the
 * list of ids.
 */
const nameOf = (title: string) => jobTitles.find(({ id }) => id === title)?.name ?? title;

/**
 * A template counts as important if at least one of its items is. Closing is set for the whole
 * template, so each item in the preview repeats the same method.
 */
const asTemplate = ({ id, name, closingMethod, eligibleJobTitles, items }: TemplateRecord): VaskWorkTemplate => ({
  id,
  name,
  important: items.some((item) => item.important),
  closingMethod,
  eligibleJobTitles,
  eligibleJobTitleNames: eligibleJobTitles.map(nameOf),
  checklistPreview: items.map((item) => ({
    name: item.name,
    important: item.important,
    closingMethod,
    requiredEvidenceTypes: item.requiredEvidenceTypes,
  })),
});

const order = {
  location_id: z.guid(),
  han_hoan_thanh: timeField,
  nguoi_chiu_trach_nhiem: z.string().min(1).optional(),
  han_nghiem_thu_phut: z.number().int().positive().optional(),
};

/**
 * The assignee is checked before the task is stored, so a refused assignee leaves no task behind.
 * A task without an assignee skips the check and gets no assignedBy.
 */
function begin(c: Context, task: TaskRecord) {
  if (task.assigneeId) {
    needStaff(task.assigneeId, task.locationId);
    task.assignedBy = personOf(myId(c));
  }
  tasks.value.push(task);
  note(task, 'Tạo công việc', myId(c));
  return ok(c, asTaskDetail(c, task));
}

async function runTemplate(c: Context) {
  const body = await bodyOf(c, fields({ ...order, cong_viec_mau_id: z.string() }));
  need(c, ADHOC);
  needStore(c, body.location_id);
  const template = templateOf(body.cong_viec_mau_id);
  // An unknown template and one that belongs to other stores get the same 404.
  if (!template?.locationIds.includes(body.location_id))
    return stop('WORK_TEMPLATE_NOT_FOUND', 'Cửa hàng không có công việc mẫu này', 404);
  // The approval time in the request wins over the template's, which is used only if none was
  // sent.
  return begin(
    c,
    blankTask({
      ...ofTemplate(template),
      source: 'run_now_template',
      locationId: body.location_id,
      dueAt: body.han_hoan_thanh,
      assigneeId: body.nguoi_chiu_trach_nhiem,
      approvalMinutes: body.han_nghiem_thu_phut ?? template.approvalMinutes,
    }),
  );
}

/**
 * Maps the request's words for evidence to the internal ones. A word added to the list in the item
 * schema below needs an entry here too.
 */
const evidenceWords = { danh_dau: 'checkbox', so_do: 'measurement', anh: 'photo', video: 'video' } as const;
const item = fields({
  ten: z.string().trim().min(1),
  cach_dong: z.enum(['nghiem_thu', 'tu_dong']),
  bo_bang_chung: z.array(z.enum(['danh_dau', 'so_do', 'anh', 'video'])).min(1),
  quan_trong: z.boolean(),
  dieu_kien_dat: fields({
    gia_tri_duoi: z.number().nullish(),
    gia_tri_tren: z.number().nullish(),
    don_vi: z.string().nullish(),
  }).optional(),
});

async function writeTask(c: Context) {
  const body = await bodyOf(
    c,
    fields({
      ...order,
      ten: z.string().trim().min(1),
      chuc_danh_thuc_hien: z.array(z.string()).optional(),
      dau_viec: z.array(item).min(1),
    }),
  );
  need(c, ADHOC);
  needStore(c, body.location_id);
  const titles = body.chuc_danh_thuc_hien ?? [];
  // One unknown job title refuses the whole request. Leaving the titles out gives an empty list,
  // which passes.
  if (titles.some((title) => !jobTitles.some(({ id }) => id === title)))
    stop('JOB_TITLE_NOT_FOUND', 'Không có chức danh này', 400);
  // The acceptable range stays undefined if the item has no condition. If there is one, each bound
  // may still be missing or null, so a range can be open at one end.
  const items = body.dau_viec.map((each, index) =>
    planItem(
      [
        each.ten,
        each.bo_bang_chung.map((word) => evidenceWords[word]),
        {
          important: each.quan_trong,
          acceptableRange: each.dieu_kien_dat && {
            min: each.dieu_kien_dat.gia_tri_duoi,
            max: each.dieu_kien_dat.gia_tri_tren,
            unit: each.dieu_kien_dat.don_vi,
          },
        },
      ],
      index,
    ),
  );
  // One item that needs approval makes the whole task close by approval: with three items, of
  // which one is nghiem_thu, the task's method is approval. Without a time in the request, the
  // approval time is 120 minutes.
  return begin(
    c,
    blankTask({
      name: body.ten,
      source: 'adhoc_manual',
      closingMethod: body.dau_viec.some(({ cach_dong }) => cach_dong === 'nghiem_thu') ? 'approval' : 'auto',
      locationId: body.location_id,
      dueAt: body.han_hoan_thanh,
      assigneeId: body.nguoi_chiu_trach_nhiem,
      eligibleJobTitles: titles,
      approvalMinutes: body.han_nghiem_thu_phut ?? 120,
      checklist: plannedChecklist(items),
    }),
  );
}

/** Tasks outside the schedule: started from a template, or written by hand. */
export default function vaskNewWork(app: Hono) {
  app.get(`${EXECUTION}/cong-viec-mau/dang-hieu-luc`, (c) => {
    // A missing name becomes empty text, which every name includes, so all templates of the store
    // are listed. The match is case-sensitive.
    const { location_id: place, ten: name = '' } = queryOf(
      c,
      fields({ location_id: z.guid(), ten: z.string().optional() }),
    );
    need(c, ADHOC);
    needStore(c, place);
    const found = templates.value.filter((each) => each.locationIds.includes(place) && each.name.includes(name));
    return ok(c, found.map(asTemplate));
  });
  app.post(`${EXECUTION}/cong-viec/chay-ngay`, runTemplate);
  app.post(`${EXECUTION}/cong-viec/tu-soan`, writeTask);
}
