/** What the clients of the backend give for a call, which here ends as this promise does. */
export const asCall = <T>(answer: Promise<T>) => Object.assign(answer, { cancel: () => undefined })
