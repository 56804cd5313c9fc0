import { computed, reactive, ref, shallowRef } from 'vue'
import type { GoodsSku, MallGoods } from '@/api/shopGoods'
import { isCode } from '@/common/codeTable'

interface SpecValue {
  value: string
  isEnabled: boolean
}

interface SpecGroup {
  name: string
  values: SpecValue[]
}

type Goods = Pick<MallGoods, 'params' | 'skuList' | 'buyLimit' | 'valid'>

const listIn = <Entry>(json: string | null): Entry[] => JSON.parse(json || 'null') ?? []
const keyOf = (values: string[]) => values.filter(Boolean).join()
const subsetsOf = (values: string[]) =>
  values.reduce<string[][]>((subsets, value) => [...subsets, ...subsets.map(subset => [...subset, value])], [[]])

/** Maps each combination of values ("红", "红,XL", or "" for none) to the first SKU that has them all. */
function lookupOf(skus: GoodsSku[]) {
  const lookup = new Map<string, GoodsSku>()
  for (const sku of skus) {
    const values = listIn<{ specValue: string }>(sku.specList).map(({ specValue }) => specValue)
    for (const key of subsetsOf(values).map(keyOf)) if (!lookup.has(key)) lookup.set(key, sku)
  }
  return lookup
}

function readSpecs({ params, skuList }: Goods) {
  const inStock = skuList?.filter(({ quantity }) => quantity > 0) ?? []
  try {
    const lookup = lookupOf(inStock)
    const groups = listIn<{ name: string; spec_values: { value: string }[] }>(inStock.length ? params : null).map(
      ({ name, spec_values }): SpecGroup => ({
        name,
        values: spec_values.map(({ value }) => ({ value, isEnabled: lookup.has(value) })),
      }),
    )
    const first = listIn<string>(inStock[0]?.simpleSpecs).slice(0, groups.length)
    const isListed = groups.every(({ values }, index) => values.some(({ value }) => value === first[index]))
    return isListed ? { lookup, groups, first } : undefined
  } catch {
    return undefined
  }
}

/**
 * Holds the chosen SKU and count, beginning with the first SKU in stock. Undefined if the goods' options are unreadable
 * or do not include that SKU.
 */
export function createSkuChoice(goods: Goods) {
  const specs = readSpecs(goods)
  if (!specs) return undefined
  const { lookup } = specs
  const groups = shallowRef(specs.groups)
  const selection = shallowRef(specs.first)
  /** The content of the number box; empty for a moment while the user replaces the number. */
  const typed = ref<number | string>(1)
  const sku = computed(() => lookup.get(keyOf(selection.value)))
  const highestCount = computed(() => Math.min(sku.value?.quantity ?? 1, Number(goods.buyLimit) || Infinity))
  const count = computed(() => Math.min(Math.max(1, Number(typed.value) || 1), highestCount.value))

  const selectionWith = (group: number, value: string) =>
    selection.value.map((selected, index) => (index === group ? value : selected))

  /**
   * Chooses a value. In the other groups, the user can then choose only what is in stock with the rest of the
   * selection. The tapped group still offers the same values as before: otherwise some SKUs could not be reached.
   */
  function choose(tapped: number, { value: chosen, isEnabled }: SpecValue) {
    if (!isEnabled) return
    selection.value = selectionWith(tapped, chosen)
    groups.value = groups.value.map(({ name, values }, group) => ({
      name,
      values: values.map(entry =>
        group === tapped || entry.value === selection.value[group]
          ? entry
          : { ...entry, isEnabled: lookup.has(keyOf(selectionWith(group, entry.value))) },
      ),
    }))
    typed.value = 1
  }

  function setCount(value: number | string) {
    typed.value = value
  }

  return reactive({
    groups,
    selection,
    sku,
    typed,
    count,
    /** Why the goods cannot be bought; empty if they can. */
    hindrance: (isCode(goods.valid, 1) && '商品已失效') || (lookup.size ? '' : '商品已无库存'),
    highestCount,
    choose,
    setCount,
  })
}

export type SkuChoice = NonNullable<ReturnType<typeof createSkuChoice>>
