import SparkMD5 from 'spark-md5'

/** 32 lower-case hexadecimal digits, over the text's UTF-8 bytes. */
export const md5 = (text: string): string => SparkMD5.hash(text)
