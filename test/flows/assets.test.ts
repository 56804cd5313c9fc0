/*
 * Tests the asset register of an enterprise from a new entry to its printed label and its
 * stocktaking, and then the limits of a department manager. Both tests start in the classic home
 * and reach the asset pages through the service tab, or by a scan. The helpers fill in pickers,
 * hand over pictures and read request bodies; those that wait for an event start to listen before
 * the tap that causes it. The first test is one long chain, in which later steps rely on the asset
 * YG0169 that was created earlier.
 */
import { expect, test } from 'vitest'
import { idOf } from '../../sandbox/kit/ids'
import { moveTo, office, people, phoneOf, useApp, type Phone } from './app'

useApp()

/** Only the classic home scans asset labels. */
async function inClassicHome(person: { phone: string }) {
  const phone = await phoneOf(person)
  await moveTo(phone, '云谷园区')
  return phone
}

async function openFromEnterpriseHome(phone: Phone, entry: string) {
  await phone.tap('服务')
  await phone.isAt('/pages/tabBars/service')
  await phone.tap('企业管理')
  await phone.isAt('/pages/enterprise/index')
  await phone.tap(entry)
}

/**
 * Enters the content of a code by hand instead of showing a picture. The texts used here are
 * `666-` followed by the id of an asset.
 */
async function scan(phone: Phone, text: string) {
  await phone.tap('扫一扫')
  await phone.tap('输入')
  await phone.page.getByLabel('二维码内容').fill(text)
  await phone.tap('确定')
}

async function choosePicture(phone: Phone, button: string, buffer: Buffer) {
  // The wait begins before the tap and is awaited after it; otherwise the file chooser could open
  // before anybody listens.
  const chooser = phone.page.waitForEvent('filechooser')
  await phone.tap(button)
  await (await chooser).setFiles({ name: 'photo.png', mimeType: 'image/png', buffer })
}

/**
 * Without `option`, confirms whatever the wheel has preselected. `placeholder` is the text that
 * the field shows at the moment, which may also be a value chosen earlier, such as 使用中 in the
 * transfer.
 */
async function pick(phone: Phone, placeholder: string, option?: string) {
  await phone.tap(placeholder)
  const wheel = phone.page.locator('.van-picker:visible')
  if (option) await wheel.getByText(option, { exact: true }).click()
  await wheel.locator('.van-picker__confirm').click()
  // A wheel that is still closing would match `:visible` together with the next one, so the next
  // pick must not start earlier.
  await wheel.waitFor({ state: 'hidden' })
}

/**
 * Only notices requests sent after the call. Callers therefore keep the promise, tap, and await it
 * last.
 */
const bodyOf = async (phone: Phone, path: string) => (await phone.page.waitForRequest(`**${path}`)).postDataJSON()

async function submitCount(phone: Phone) {
  await phone.tap('确认')
  await phone.isAt('/pages/enterprise/asset-inventory/inventory')
  await phone.type('请输入备注', '实物在位')
  await phone.tap('提交')
  await phone.tap('确定')
}

test('an asset is added, found by the filters, transferred, labelled, scanned and counted', async () => {
  const phone = await inClassicHome(people.lin)
  await openFromEnterpriseHome(phone, '资产管理')
  await phone.isAt('/pages/enterprise/asset-manage/records')
  await phone.tap('后一页')
  await phone.sees('YG0118')

  await phone.tap('新增资产')
  await phone.type('请输入资产名称', '激光测距仪')
  await phone.tap('提交')
  await phone.sees('购买日期不能为空')
  // This number is already taken, which the backend reports only once the other fields are
  // complete.
  await phone.type('请输入资产编号', 'YG0001')
  await pick(phone, '请选择资产分类')
  await pick(phone, '请选择所属组织', '研发部')
  await pick(phone, '请选择状态', '使用中')
  await pick(phone, '请选择使用组织')
  await phone.type('请输入使用人', '陈屿')
  await pick(phone, '请选择管理员')
  await phone.type('请输入位置', '实验台')
  await phone.type('请输入资产来源', '采购')
  // The third decimal is cut off, not rounded: 12.509 is sent as 12.50, where rounding would give
  // 12.51.
  await phone.type('请输入金额', '12.509')
  await pick(phone, '请选择日期')
  await phone.tap('提交')
  await phone.sees('资产编号已存在')
  await phone.type('请输入资产编号', 'YG0169')
  const saved = bodyOf(phone, '/fixedAsset/save')
  await phone.tap('提交')
  expect(await saved).toMatchObject({ price: '12.50', amount: 1, status: 1, imageUrl: '[]', operateName: '林可' })
  await phone.isAt('/pages/enterprise/asset-manage/records')
  await phone.sees('YG0169')

  await phone.tap('筛选')
  // Chosen only to be reset. If this status survived the reset, the new asset, which is in use,
  // would be missing from the result.
  await pick(phone, '请选择状态', '已报废')
  await phone.tap('重置')
  await phone.tap('选择所属组织')
  await phone.isAt('/pages/enterprise/asset-manage/select-department')
  await phone.tap('研发部')
  await phone.tap('确定')
  await phone.isAt('/pages/enterprise/asset-manage/records')
  await pick(phone, '开始日期')
  await phone.tap('结束日期')
  // An end in the previous year lies before the chosen start, so the picker refuses it. Cancelling
  // leaves the end open, and the filter runs with the department and the start date.
  await phone.tap(`${new Date().getFullYear() - 1}年`)
  await phone.tap('确认')
  await phone.sees('开始日期不能大于结束日期')
  await phone.tap('取消')
  await phone.tap('确定')
  await phone.sees('共1条资产')

  await phone.tap('激光测距仪')
  await phone.tap('变更')
  await phone.isAt('/pages/enterprise/asset-manage/move')
  await phone.type('请输入位置', '库房')
  await pick(phone, '使用中', '未使用')
  const moved = bodyOf(phone, '/fixedAsset/move')
  await phone.tap('提交')
  // An asset that is no longer in use has no user and no using department, so both are sent empty
  // although they were filled in before.
  expect(await moved).toMatchObject({ status: 0, userName: '', useDepartmentName: '', code: 'YG0169' })
  await phone.isAt('/pages/enterprise/asset-manage/detail')
  await phone.sees('库房')
  await phone.back()

  await phone.tap('批量打印')
  await phone.tap('打印已选标签')
  await phone.sees('请选择资产')
  await phone.tap('打印本页标签')
  await phone.tap('选择打印机')
  await phone.tap('B50W-0612')
  await phone.isAt('/pages/enterprise/asset-manage/print')
  await phone.tap('打印')
  await phone.tap('确定')
  const label = await phone.page.getByAltText('标签 1').getAttribute('src')
  // The new location on the label shows that printing uses the data from after the transfer.
  expect(decodeURIComponent(label ?? '')).toContain('存放位置: 库房')
  // Taken before the label is removed. The picture is later chosen from the album, so the scan has
  // to read the code as it was really printed.
  const photo = await phone.page.getByAltText('标签 1').screenshot()
  await phone.tap('取走标签')

  // Adds the new asset to a stocktaking, without which there would be nothing to count after the
  // scan.
  await office('step', { group: '资产盘点', step: '追加最新资产' })
  await phone.open('/pages/tabBars/home')
  await phone.tap('扫一扫')
  await choosePicture(phone, '相册', photo)
  await phone.sees('YG0169')
  await phone.tap('盘点')
  await phone.isAt('/pages/enterprise/asset-inventory/inventory-list')
  await phone.tap('电子设备抽盘')
  await submitCount(phone)
  await phone.isAt('/pages/enterprise/asset-manage/detail')
  await phone.top.getByRole('button', { name: '盘点' }).waitFor({ state: 'hidden' })

  await phone.back()
  await scan(phone, `666-${idOf('talent-asset/0')}`)
  await phone.isAt('/pages/service/talent-asset/detail')
  await phone.sees('实木双人床')
})

test('a department manager counts exactly what he ticks, may not print, and scans only his own assets', async () => {
  const phone = await inClassicHome(people.jiang)
  // Of another department, of another enterprise, of the talent housing.
  for (const asset of ['fixed-asset/169', 'fixed-asset/0', 'talent-asset/0']) {
    await scan(phone, `666-${idOf(asset)}`)
    await phone.sees('暂无数据权限，返回上一页')
    // The refusal alone is not enough: no details of the asset may appear behind the message.
    expect(await phone.page.getByText('基本信息').count()).toBe(0)
    await phone.tap('确定')
    await phone.isAt('/pages/tabBars/home')
  }
  await scan(phone, `666-${idOf('fixed-asset/168')}`)
  await phone.sees('SL0014')
  await phone.back()

  await openFromEnterpriseHome(phone, '资产盘点')
  await phone.tap('去盘点>')
  // Ticked and then left by changing the tab, which drops the tick. Only SL0014 and SL0012 are
  // counted below, so 1 counted asset becomes 3, and of the 4 uncounted ones SL0013 and SL0011
  // remain.
  await phone.tap('SL0011')
  await phone.tap('已盘点 1')
  await phone.tap('未盘点 4')
  await phone.tap('SL0014')
  await phone.tap('SL0012')
  await submitCount(phone)
  await phone.sees('已盘点 3')
  await expect.poll(() => phone.top.getByText(/^SL\d+$/).allTextContents()).toEqual(['SL0013', 'SL0011'])

  await phone.back()
  await phone.back()
  await phone.tap('资产管理')
  await phone.tap('批量打印')
  await phone.sees('您没有打印权限')
})
