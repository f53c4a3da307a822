import type { Endpoint } from './endpoint'

/** The envelope of every reply; 1000 is success. */
export interface ApiResponse<Data = unknown> {
  code: number
  message: string
  data: Data
}

/** What a call to the clinic rejects with. `data` is missing when no reply came at all. */
export interface Rejection {
  statusCode?: number
  data?: Partial<ApiResponse>
  errMsg: string
}

export interface CallOptions {
  /** laid over the usual headers by exact name */
  header?: Record<string, string>
}

export interface LocalFile {
  filePath: string
  /** the form field of the file */
  name: string
  fileType?: 'image' | 'video' | 'audio'
  formData?: Record<string, string>
}

type Call<Request> = undefined extends Request
  ? [data?: Request, options?: CallOptions]
  : [data: Request, options?: CallOptions]

/**
 * The road to the clinic. A promise yields the reply's data on success; on a refusal it rejects with a `Rejection`
 * after the patient has seen the message.
 */
export const http = {
  get<Request = object | undefined, Reply = unknown>(
    url: Endpoint<Request, Reply>,
    ...[data, options]: Call<NoInfer<Request>>
  ): Promise<Reply> {
    throw new Error(`Not there yet: ${url} ${data} ${options}`)
  },

  post<Request = object | undefined, Reply = unknown>(
    url: Endpoint<Request, Reply>,
    ...[data, options]: Call<NoInfer<Request>>
  ): Promise<Reply> {
    throw new Error(`Not there yet: ${url} ${data} ${options}`)
  },

  /** Sends one file. Yields the whole envelope, whatever its code: a refused picture is the page's to show. */
  upload<Reply = unknown>(url: Endpoint<never, Reply>, file: LocalFile): Promise<ApiResponse<Reply>> {
    throw new Error(`Not there yet: ${url} ${file.name}`)
  },
}
