import type { BondedEmployee } from '@/api/bondedCompanyEmployee'
import * as api from '@/api/bondedCompanyEmployee'
import { collection, enterprises, people, resource } from '../kit'
import { tenant } from '../people'

type Employee = BondedEmployee & { id: string }

const items = [
  { itemCode: 'A1', itemName: '一号仓' },
  { itemCode: 'A2', itemName: '二号仓' },
]

const employee = (who: { name: string; phone: string }, company: { id: string; name: string }, userType: string) => ({
  companyId: company.id,
  companyName: company.name,
  items,
  ...items[0],
  trueName: who.name,
  telephone: who.phone,
  userCode: `BX${who.phone.slice(-4)}`,
  userType,
  userStatus: '0',
})

const employees = collection<Employee>('bonded-employee', () => [
  employee(people.lin, enterprises.yungu, '1'),
  { ...employee(people.chen, enterprises.yungu, '0'), items: [items[0]] },
  { ...employee(people.jiang, enterprises.shanlan, '1'), items: [] },
  employee(people.zhou, tenant, '2'),
  { ...employee(people.he, enterprises.qinghe, '0'), userStatus: '1' },
])

resource(api, {
  findByConsumer: ({ me }) => employees.where({ telephone: me.phone })[0],
})
