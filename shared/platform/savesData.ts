/** Whether the user wants to spare the data of their plan. Browsers that can't tell say no. */
export const savesData = (): boolean =>
  (navigator as Navigator & { connection?: { saveData?: boolean } }).connection?.saveData === true
