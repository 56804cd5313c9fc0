/*
 * Lists the office supplies that an enterprise has in stock, with filters for choosing materials,
 * and gives single items by id. Each enterprise gets its own copy of the same samples, and both
 * operations tie the caller to the enterprise of the rows through `member`.
 */
import * as api from '@/api/inventoryManager'
import { attached, collection, enterprises, idOf, mentions, page, resource } from '../kit'

type Stock = api.InventoryItem & { enterpriseId: string; availableQty: number; location: string }

type Sample = [
  name: string,
  type: string,
  brand: string | null,
  model: string | null,
  unit: string,
  count: number,
  subject?: string,
]

const samples: Sample[] = [
  ['A4 复印纸', '办公耗材', '云杉', '80g 500 张', '包', 120, 'page-facing-up'],
  ['中性笔', '办公文具', '墨点', '0.5mm 黑色', '盒', 60, 'pen'],
  ['会议记录本', '办公文具', '墨点', 'B5 96 页', '本', 85, 'notebook'],
  ['无线鼠标', '电脑配件', '灵犀', 'M220 静音', '个', 18, 'computer-mouse'],
  ['机械键盘', '电脑配件', '灵犀', 'K87 茶轴', '个', 5, 'keyboard'],
  ['五号电池', '办公耗材', '恒能', 'AA 4 粒装', '板', 40, 'battery'],
  ['档案袋', '办公文具', null, null, '个', 300],
  ['文件夹', '办公文具', '云杉', 'A4 双夹', '个', 72, 'file-folder'],
  ['回形针', '办公文具', '墨点', '29mm 100 枚', '盒', 45, 'linked-paperclips'],
  ['抽纸', '清洁用品', '柔云', '3 层 120 抽', '提', 36, 'roll-of-paper'],
  ['办公剪刀', '办公文具', '墨点', '170mm', '把', 14, 'scissors'],
  ['接待用绿茶', '接待用品', '一叶', '250g 罐装', '罐', 9, 'teacup-without-handle'],
  ['打印机硒鼓', '办公耗材', '云杉', 'CF-218', '个', 0, 'printer'],
]

/**
 * The row id includes the enterprise, but `materialId` does not, so the same material has one id
 * across all enterprises. Shelves follow the index: the fifth sample, at index 4, lies in area B
 * on shelf 1.
 */
export const stock = collection<Stock>('stock', () =>
  Object.values(enterprises).flatMap(({ id: enterpriseId }) =>
    samples.map(([materialName, materialTypeName, brand, model, unit, availableQty, subject], index) => {
      const warehouseName = materialTypeName === '电脑配件' ? 'IT 备件库' : '行政仓库'
      return {
        id: idOf(`stock/${enterpriseId}/${materialName}`),
        enterpriseId,
        materialId: idOf(`material/${materialName}`),
        materialCode: `WZ${1001 + index}`,
        materialName,
        materialTypeName,
        warehouseId: idOf(`warehouse/${enterpriseId}/${warehouseName}`),
        warehouseName,
        location: `${'ABC'[index % 3]} 区 ${(index % 4) + 1} 号货架`,
        availableQty,
        brand,
        model,
        unit,
        imageUrl: subject ? attached(subject) : null,
      }
    }),
  ),
)

resource(api, {
  findPageList: ({ member, input }) => {
    // Leaves out the materials named in `noMaterialIds` and, if `isAvailable` is set, those with
    // nothing in stock, such as the last sample. The keyword may match any one of five fields,
    // whereas the four separate fields must all match their own input.
    const found = stock
      .where({ enterpriseId: member().enterpriseId })
      .filter(row => !input.noMaterialIds?.includes(row.materialId) && (!input.isAvailable || row.availableQty > 0))
      .filter(row =>
        mentions(input.keyword, row.materialCode, row.materialName, row.materialTypeName, row.model, row.brand),
      )
      .filter(row =>
        (['materialTypeName', 'materialName', 'brand', 'model'] as const).every(field =>
          mentions(input[field], row[field]),
        ),
      )
    return page(found, input)
  },
  findById: ({ member, id }) => {
    const row = stock.find(id)
    // Checks the caller against the row's own enterprise, since an id alone could belong to any of
    // them. An unknown id skips the check and gives an empty result.
    if (row) member(row.enterpriseId)
    return row
  },
})
