/*
 * Drives the patient panels as a user would: a component is mounted into a page of the real page
 * stack, buttons and fields are found by their visible text or label, and HTTP is replaced by
 * canned replies. `beforeEach` opens the host page and resets the replies, `place` mounts and
 * records events, and `afterEach` unmounts. The tests then compare what was posted, which events
 * came out and what was called on the list that the host passes in.
 */
import { createPinia, setActivePinia } from 'pinia'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { createApp, h, nextTick, reactive, ref, toHandlerKey, type App, type Component } from 'vue'
import { dropTicket, keepTicket } from '@/app/ticket'
import { pageKey } from '@/runtime/hooks'
import { pageElementId } from '@/runtime/ui/pageElement'
import { definePages, reLaunch, topPage } from '@/runtime/pages'
import { patientsApi } from '@/server/endpoints/patients'
import { http } from '@/server/http'
import ChangePatient from './ChangePatient.vue'
import StudioVisitPatient from './StudioVisitPatient.vue'
import { useVisitor, type Visitor } from './useVisitor'

vi.stubGlobal('matchMedia', () => ({ matches: true }))
const next = '/pages/secret/step/patientInfo'
// Both pages render nothing; components are mounted beside the stack by `place`, and the second
// route only serves as a destination.
definePages(
  ['/pages/host', next].map(path => ({ path: path.slice(1) })),
  async () => () => null,
)

const known = {
  patientId: 'p1',
  nickName: '林淑芬',
  sex: 1 as const,
  sexStr: '女',
  ageMonths: 760,
  ageStr: '63岁',
}
const other = { ...known, patientId: 'p2', nickName: '周明远' }

/**
 * Set by `place` and unmounted after each test, so a test has to place exactly one component.
 */
let app: App
/**
 * Answers to GET requests by path. They are looked up at the moment of each request, so a test can
 * change one between two taps.
 */
let replies: Record<string, unknown>
const events = vi.fn()
const post = vi.fn()

type Operations = Record<string, (...values: unknown[]) => Promise<void>>

/** Puts a component into a page that hears all its events. Gives what the page may call on it. */
async function place(component: Component & { emits?: object }, props: object = {}): Promise<Operations> {
  // Spreading turns a list of event names into an object whose values are the names, and a
  // component without `emits` gets no listeners. Each listener passes its event's name as the
  // first argument, so `formClosed` is recorded as `['formClosed']`.
  const names = Object.values<string>({ ...component.emits })
  const listeners = names.map(name => [toHandlerKey(name), events.bind(null, name)])
  const placed = ref<Operations>({})
  app = createApp(() => h(component, { ref: placed, ...props, ...Object.fromEntries(listeners) }))
  const page = topPage()!
  const section = document.body.appendChild(document.createElement('section'))
  // The id and the provided page tie the component to the top page, as if that page had rendered
  // it. A page must therefore be open before `place` is called.
  section.id = pageElementId(page)
  app.provide(pageKey, page)
  app.mount(section)
  await settle()
  return placed.value
}

/**
 * Ten ticks let chains of resolved promises and the renders after them finish. No timer is moved
 * by this.
 */
const settle = async () => {
  for (let turn = 0; turn < 10; turn++) await nextTick()
}

async function tap(name: string) {
  const buttons = [...document.querySelectorAll('button')].filter(
    button => button.textContent?.trim() === name && !button.closest('[class*=leave-active]'),
  )
  // Several layers can carry the same label, such as 确定 on the date wheels and on the form. The
  // last one in the document is taken, and layers that are just fading out are left out above;
  // without that a tap could hit a closed one.
  buttons.at(-1)!.click()
  await settle()
}

async function fill(field: string, text: string) {
  const input = document.querySelector<HTMLInputElement>(`input[aria-label="${field}"]`)!
  // Setting the value alone tells Vue nothing; the `input` event is what carries it into the form.
  input.value = text
  input.dispatchEvent(new Event('input'))
  await settle()
}

/**
 * Confirms the date wheels without turning them, which gives the 1990-01-01 that the first test
 * expects.
 */
async function describePatient() {
  await fill('姓名', '王小明')
  await tap('男')
  await tap('出生日期请选择')
  await tap('确定')
}

beforeEach(async () => {
  setActivePinia(createPinia())
  await reLaunch('/pages/host')
  // By default nothing stands in the way of a patient: type 0 and no identity number wanted. Tests
  // override only what they are about.
  replies = { [patientsApi.jumpToWhere]: { type: '0', needIdCard: '0' }, [patientsApi.isLimit]: true }
  vi.spyOn(http, 'get').mockImplementation(async path => replies[path])
  vi.spyOn(http, 'post').mockImplementation(
    post.mockReset().mockResolvedValue({ patientId: 'p9', type: '0' }),
  )
  events.mockReset()
})
afterEach(() => {
  app.unmount()
  document.body.replaceChildren()
})

/** A list that the host shows. */
const listOf = (...patients: object[]) =>
  reactive({
    patients,
    patientId: 'p1',
    isChoosing: true,
    open: vi.fn(),
    refresh: vi.fn(),
    close: vi.fn(),
    choose: vi.fn(),
  })

it('leads a new account to the form, and hands over the patient who was created there', async () => {
  // With type 4 the form is there straight after mounting, without a tap on 新建患者. The number is
  // typed with spaces below and must be posted without them.
  replies[patientsApi.jumpToWhere] = { type: '4' }
  replies[patientsApi.getAllPatientList] = { patientList: [known, { ...known, patientId: 'p9' }] }
  const visitor = listOf()
  await place(ChangePatient, { source: 'BUYSERVICE', visitor })
  await describePatient()
  await fill('手机号', '138 0013 8000')
  await fill('验证码', '1234')
  await tap('我已阅读并同意')
  await tap('确定')

  expect(post).toHaveBeenCalledWith(
    patientsApi.addPatient,
    expect.objectContaining({
      nickName: '王小明',
      sex: 0,
      birthday: '1990-01-01',
      phoneNumber: '13800138000',
    }),
  )
  expect(visitor.close).toHaveBeenCalled()
  // The saved patient's id, p9, comes from the default POST reply. The full record handed to
  // `choose` is found in the fetched list, as the host's own list is empty.
  expect(events.mock.calls).toEqual([['formClosed']])
  expect(visitor.choose).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ patientId: 'p9' }))
})

it('leads whoever has closed the form nowhere once its patient is saved', async () => {
  let save: (reply: object) => void = () => {}
  // Holds the reply to the save back, so that the form can be closed while the request is under
  // way.
  post.mockReturnValueOnce(new Promise(resolve => (save = resolve)))
  const visitor = reactive({ ...listOf(), isChoosing: false })
  const component = await place(ChangePatient, { source: 'BUYSERVICE', visitor })
  await component.openAddVisible()
  await describePatient()
  await tap('我已阅读并同意')
  await tap('确定')
  await tap('取消')
  // Drops what closing the form has reported, so that the checks below see only what the late
  // reply causes.
  events.mockClear()
  save({ patientId: 'p9', type: '0' })
  await settle()
  expect(post).toHaveBeenCalledOnce()
  expect(events).not.toHaveBeenCalled()
  expect(visitor.open).not.toHaveBeenCalled()
})

it('corrects a patient, and starts the next new one from an empty form', async () => {
  const visitor = listOf()
  const component = await place(ChangePatient, { visitor })
  await component.openModifyVisible(other)
  await tap('出生日期请选择')
  await tap('确定')
  await tap('我已阅读并同意')
  await tap('确定')
  expect(post).toHaveBeenCalledWith(
    patientsApi.editPatientInfo,
    expect.objectContaining({ patientId: 'p2', nickName: '周明远' }),
  )
  expect(visitor.refresh).toHaveBeenCalledOnce()

  // The form was last filled with p2. Neither that id nor the name may reach the request for the
  // new patient, or the clinic would be sent somebody else's record.
  await tap('新建患者')
  await describePatient()
  await tap('我已阅读并同意')
  await tap('确定')
  expect(post).toHaveBeenLastCalledWith(
    patientsApi.addPatient,
    expect.objectContaining({ patientId: undefined, nickName: '王小明' }),
  )
})

it('asks for the identity number that a hospital wants before it gives the patient', async () => {
  const visitor = listOf(known)
  await place(ChangePatient, { source: 'APPOINTMENT', visitor })
  // Changed only after mounting, so the tap itself has to ask whether a number is needed.
  replies[patientsApi.jumpToWhere] = { type: '0', needIdCard: '1' }
  await tap('确定')
  await fill('身份证', '11010519491231002X')
  await tap('确认')
  expect(post.mock.calls[0][1]).toEqual({ patientId: 'p1', idCard: '11010519491231002X' })
  expect(visitor.choose).not.toHaveBeenCalled()

  // The clinic now has the number, so the same button hands the patient over.
  replies[patientsApi.jumpToWhere] = { type: '0', needIdCard: '0' }
  await tap('确定')
  expect(visitor.choose).toHaveBeenCalledWith(known)
})

it('closes the list once its choice is done, and shows nobody that of a former login', async () => {
  let visitor!: Visitor
  const list = vi.fn().mockResolvedValue([known])
  // The first choice fails and the list must stay open for another try; the second succeeds and
  // closes it.
  const take = vi.fn().mockRejectedValueOnce({ data: { code: 500, message: '系统繁忙' } })
  await place({
    setup() {
      visitor = useVisitor({ list, present: () => 'p1', take })
      return () => h(ChangePatient, { source: 'BUYSERVICE', visitor })
    },
  })
  keepTicket('one')
  await visitor.open()
  await settle()
  await tap('确定')
  expect(visitor.isChoosing).toBe(true)
  await tap('确定')
  expect(visitor.isChoosing).toBe(false)

  let answer: (patients: object[]) => void = () => {}
  // The list is requested under login `one` and answered under login `two`, so its patients must
  // be thrown away and the list must stay closed.
  list.mockReturnValueOnce(new Promise(resolve => (answer = resolve)))
  const opened = visitor.open()
  dropTicket()
  keepTicket('two')
  answer([known])
  await opened
  expect(visitor).toMatchObject({ isChoosing: false, patients: [] })
  // Leaves no login behind for the tests that follow.
  dropTicket()
})

/**
 * A visitor with nothing left to ask: the number is known and the profile is finished. Tests blank
 * a field to bring the form up.
 */
const visitor = {
  patientId: 'p1',
  patientName: '林淑芬',
  patientSex: 1,
  patientMonths: 36,
  birthday: '2022.05.01',
  patientMobile: '13800138000',
  canEditPatientInfo: false,
  patientProfileFinished: true,
}
const visit = { doctorId: 'd1', patientId: 'p1', patientMonths: 36, patientMobile: '13800138000' }

it('tells the studio at once who comes when nothing is missing', async () => {
  replies[patientsApi.meetPatientInfo] = visitor
  const component = await place(StudioVisitPatient)
  await component.getMeetPatientInfo('d1', 'p1')
  // The visit is posted without a single tap, and as the only request.
  expect(post.mock.calls).toEqual([[patientsApi.submitMeetPatientInfo, expect.objectContaining(visit)]])
  expect(events).toHaveBeenCalledWith('submitMeetPatientInfoSuccess')
})

it('uses the code of a visitor’s number once, however often the visit is sent', async () => {
  replies[patientsApi.meetPatientInfo] = { ...visitor, patientMobile: '' }
  const component = await place(StudioVisitPatient)
  await component.getMeetPatientInfo('d1', 'p1')
  await fill('手机号', '13800138000')
  await fill('验证码', '1234')
  await tap('我已阅读并同意')
  // In order: the number is accepted, then the first visit fails. The second tap falls back to the
  // default reply and succeeds.
  post.mockResolvedValueOnce(null).mockRejectedValueOnce({ data: { code: 500, message: '系统繁忙' } })
  await tap('确定')
  expect(events).not.toHaveBeenCalled()

  await tap('确定')
  // Three requests and not four: the retry skips the number, whose code has already been used.
  expect(post.mock.calls.map(([path]) => path)).toEqual([
    patientsApi.editPatientPhone,
    patientsApi.submitMeetPatientInfo,
    patientsApi.submitMeetPatientInfo,
  ])
  expect(events).toHaveBeenCalledWith('submitMeetPatientInfoSuccess')
})

// The same rejected visit in both rows; they differ only in whether the patient leaves during the
// delay before the page is replaced.
it.each([
  ['completes the visitor’s record on its own page', false, next],
  ['replaces no page to which the patient has gone on', true, '/pages/host'],
])('%s', async (_, hasGone, page) => {
  // Fake time has to begin before the component starts its delay. `settle` still works, since it
  // waits on promises and not on timers.
  vi.useFakeTimers()
  replies[patientsApi.meetPatientInfo] = visitor
  post.mockRejectedValueOnce({
    data: { code: 140031, message: '请先完善资料', data: { isNewVersion: false } },
  })
  const component = await place(StudioVisitPatient)
  // Not awaited, because the clock stands still until it is advanced below.
  void component.getMeetPatientInfo('d1', 'p1')
  await settle()
  if (hasGone) await reLaunch('/pages/host')
  await vi.advanceTimersByTimeAsync(2000)
  expect(topPage()?.fullPath.split('?')[0]).toBe(page)
  vi.useRealTimers()
})
