import type { ConsultType } from '@/server/types/consult'

/** What the buy sheet calls the services that can be bought from a card, by their type. */
export const serviceConsults: Readonly<Partial<Record<number, ConsultType>>> = {
  1: 'charge',
  5: 'video',
  6: 'chargePhone',
}

/** White lines on a coloured square of 24. */
interface ServiceSign {
  colour: string
  path: string
}

const registration = {
  colour: '#d99b4b',
  path: 'M6.5 8h11v9.5h-11zM6.5 11.3h11M9.3 6.3v2.9M14.7 6.3v2.9M9.5 14.3h5',
}

/** Signs of the services by their type. */
export const serviceSigns: Readonly<Partial<Record<number, ServiceSign>>> = {
  1: {
    colour: '#f8866d',
    path: 'M12 6.5c-3.5 0-6 2.2-6 5 0 1.6.8 3 2.2 3.9L8 18l2.7-1.6 1.3.1c3.5 0 6-2.2 6-5s-2.5-5-6-5zM9.5 11.5h5',
  },
  2: {
    colour: '#9382cf',
    path: 'M9 9.5C9 7.7 10.3 6.5 12 6.5s3 1.2 3 2.8c0 2.2-3 2.3-3 4.5M12 17v.1',
  },
  3: registration,
  4: registration,
  5: { colour: '#6493dc', path: 'M6 8.5h8v7H6zM14 11.5l4-2.3v5.6l-4-2.3' },
  6: {
    colour: '#45b38e',
    path: 'M8.8 6.5l1.9 2.9-1.3 1.5c.8 1.7 2 2.9 3.7 3.7l1.5-1.3 2.9 1.9c-.2 1.6-1.3 2.5-2.7 2.3-4.2-.6-7.7-4.1-8.3-8.3-.2-1.4.7-2.5 2.3-2.7z',
  },
}
