/** What goods are packed in, as in "8g*6袋/盒". */
export const sizeText = ({ specifications, unit }: { specifications?: string | null; unit?: string | null }) =>
  [specifications, unit].filter(Boolean).join('/')
