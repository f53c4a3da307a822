function milestone() {
  let reach: () => void = () => {}
  const reached = new Promise<void>(resolve => (reach = resolve))
  return { reached, reach }
}

/** The launch has ended: the device is registered and the patient's ticket is known. */
export const launch = milestone()

/** The network came back or was allowed for the first time. */
export const network = milestone()
