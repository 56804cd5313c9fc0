interface BuiltInNode {
  id: string
  text: string
  serviceCode: string
  children?: BuiltInNode[]
}

/**
 * The park's guides, in groups. A menu entry from the backend opens the guide with the same `id`; the page then
 * requests the guide's text by its `serviceCode`. If no guide has the entry's `id`, the page uses the entry's own
 * `serviceCode`.
 */
export const menuList: BuiltInNode[] = [
  {
    id: '1620000000000000100',
    text: '办事指南',
    serviceCode: '',
    children: [
      { id: '1620000000000000101', text: '装修须知', serviceCode: '2101' },
      { id: '1620000000000000102', text: '快递收发', serviceCode: '2102' },
      { id: '1620000000000000103', text: '失物招领', serviceCode: '2103' },
    ],
  },
  {
    id: '1620000000000000200',
    text: '园区生活',
    serviceCode: '',
    children: [
      { id: '1620000000000000201', text: '班车时刻', serviceCode: '2201' },
      { id: '1620000000000000202', text: '健康小屋', serviceCode: '2202' },
      { id: '1620000000000000203', text: '常用电话', serviceCode: '2203' },
    ],
  },
]
