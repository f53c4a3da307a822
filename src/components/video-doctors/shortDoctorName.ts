/** Beside a title there is room for three characters. */
export const shortDoctorName = (name = ''): string => (name.length > 3 ? `${name.slice(0, 3)}...` : name)
