import { fieldOf } from './departments.ts'
import type { Doctor } from './doctor.ts'

/** Rankings of doctors, each by one figure that everybody can read on their cards. */

const best = (doctors: Doctor[], figure: 'served' | 'satisfaction') =>
  doctors.filter(doctor => doctor[figure]).sort((a, b) => b[figure] - a[figure])

export const departmentOf = ({ fields }: Doctor): string => fieldOf(fields[0]).department

/** The doctors of a department whom most patients have consulted. */
export const mostPopular = (doctors: Doctor[], department: string): Doctor[] =>
  best(
    doctors.filter(doctor => departmentOf(doctor) === department),
    'served',
  )

/** The specialists with whom most patients are satisfied after the treatment of a disease. */
export const mostEffective = (doctors: Doctor[], disease: string): Doctor[] =>
  best(
    doctors.filter(
      ({ diseases, fields }) => diseases.includes(disease) && disease in fieldOf(fields[0]).diseases,
    ),
    'satisfaction',
  )

/** Whether so many doctors treat a disease that a ranking says something. */
export const hasRanking = (doctors: Doctor[], disease: string): boolean =>
  mostEffective(doctors, disease).length > 5

/** The doctors of a golden ranking: 3 of the country, 4 of a department, 5 of young doctors. */
export const goldenDoctors = (doctors: Doctor[], rankType: Doctor['golden'], department = ''): Doctor[] =>
  doctors
    .filter(doctor => doctor.golden === rankType && (!department || departmentOf(doctor) === department))
    .sort((a, b) => b.score - a.score || b.served - a.served)

/** Each department has a golden ranking of its own, known by the department's id. */
export const goldenRankId = (doctor: Doctor): string =>
  doctor.golden === 4 ? fieldOf(doctor.fields[0]).departmentId : `g${doctor.golden}`
