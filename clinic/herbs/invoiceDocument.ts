/** An electronic invoice: a document of one page with one line of Latin letters. */
export function invoiceDocument(line: string): string {
  // Drops what isn't printable ASCII, then escapes backslashes and parentheses, which would
  // otherwise end or distort the PDF string: `A(1)` becomes `A\(1\)`.
  const words = line.replace(/[^ -~]/g, '').replace(/[\\()]/g, '\\$&')
  const content = `BT /F1 18 Tf 48 340 Td (Invoice) Tj /F1 12 Tf 0 -32 Td (${words}) Tj ET`
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    '<< /Type /Pages /Kids [3 0 R] /Count 1 >>',
    '<< /Type /Page /Parent 2 0 R /MediaBox [0 0 600 400] /Contents 4 0 R /Resources << /Font << /F1 5 0 R >> >> >>',
    `<< /Length ${content.length} >>\nstream\n${content}\nendstream`,
    '<< /Type /Font /Subtype /Type1 /BaseFont /Helvetica >>',
  ]
  let file = '%PDF-1.4\n'
  const places = objects.map((object, index) => {
    // The string length serves as byte offset because the whole text is ASCII; other characters
    // would shift the table.
    const place = file.length
    file += `${index + 1} 0 obj\n${object}\nendobj\n`
    return `${String(place).padStart(10, '0')} 00000 n \n`
  })
  const start = file.length
  // A PDF reader expects entries of exactly 20 bytes, hence the padding and the space before each
  // line break.
  const table = `xref\n0 ${objects.length + 1}\n0000000000 65535 f \n${places.join('')}`
  return `${file}${table}trailer\n<< /Size ${objects.length + 1} /Root 1 0 R >>\nstartxref\n${start}\n%%EOF\n`
}
