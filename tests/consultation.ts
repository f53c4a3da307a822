/** The usual patient and doctor. */
export const talk = { doctorId: 'd1', patientId: 'p1001' }

/** For `clinic.state`: a consultation by text between them, paid and begun. */
export const paidConsultation = (order: object = {}) => ({
  consultOrders: {
    c1: {
      ...talk,
      orderId: 'c1',
      personId: '10001',
      orderType: 'charge',
      status: 'paid',
      price: 80,
      createdAt: Date.now(),
      formDue: false,
      startTime: '',
      ...order,
    },
  },
})
