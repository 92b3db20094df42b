import type { Phone } from './phone'

export const APPROVER = '13800000003'
export const DECIDES = '/usecase/person/processaudit'

export async function openPicker({ page, top }: Pick<Phone, 'page' | 'top'>) {
  await page.evaluate(() => window._go('MyApprovalPick'))
  await top.getByText('客户注册审批').waitFor()
}

/** From the login to an approver's list of one kind; the provincial manager's, unless another is named. */
export async function openList(phone: Phone, kind: string, approver = APPROVER) {
  await phone.login(approver)
  await openPicker(phone)
  await phone.top.getByRole('button', { name: new RegExp(`^\\d* ?${kind}$`) }).tap()
  await phone.top.getByRole('article').first().waitFor()
}

export async function openRequest(phone: Phone, text: string) {
  await phone.card(text).getByRole('heading').tap()
  await phone.top.getByText('审批流程').waitFor()
}
