export const ExamConceptImage = () => <b>exam</b>
