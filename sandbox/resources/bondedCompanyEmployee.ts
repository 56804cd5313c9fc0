import type { BondedEmployee } from '@/api/bondedCompanyEmployee'
import { collection, enterprises, people, resource } from '../kit'

type Employee = BondedEmployee & { id: string }

const employees = collection<Employee>('bonded-employee', () => [
  {
    companyId: enterprises.yungu.id,
    companyName: enterprises.yungu.name,
    items: [{ itemCode: 'A1', itemName: '一号仓' }],
    itemCode: 'A1',
    itemName: '一号仓',
    trueName: people.lin.name,
    telephone: people.lin.phone,
    userCode: 'BX0001',
    userType: '0',
    userStatus: '0',
  },
])

resource('/bondedCompanyEmployee', {
  'GET findByConsumer': ({ me }) => employees.where({ telephone: me.phone })[0],
})
