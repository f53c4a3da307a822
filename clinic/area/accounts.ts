import { area } from '../clinic.ts'

export default area(clinic => {
  clinic.state.tickets = {}
  clinic.seed('accounts', () => ({}))
})
