/*
 * Holds the academy's fixed wording in English and Hindi, and picks the fitting language of a
 * topic's or question's own text. Screens read the fixed part as TEXTS[language], while the two
 * functions choose between paired fields ending in Hi and En. A language without a table fails to
 * compile, but the tables aren't compared key by key here, so a new key has to be added to both.
 */
import type { Language, SalesTopic, TopicQuestion } from './records.ts';

/** What the academy says in the learner's language. All else stands in English. */
export const TEXTS = {
  en: {
    title: 'Sales Academy',
    subtitle: 'Medicine Pouch Mastery · 100 Topics',
    otherLanguage: 'हिंदी',
    allTopics: 'All Topics',
    content: 'Content',
    script: 'Sales Script',
    takeaways: 'Key Takeaways',
    quizTitle: 'Ready for Quiz?',
    quizRule: 'All 5 must be correct. Wrong answer restarts from Q1.',
    startQuiz: 'Start Quiz →',
    wrong: 'Wrong! Restarting from Q1...',
    right: 'Correct! ✓',
    restart: '↺ Restart from Q1',
    next: 'Next Question →',
    finish: 'Finish Quiz ✓',
    passedTitle: 'Quiz Passed!',
    allRight: 'All 5 correct!',
    earned: '+25 points earned.',
    nextTopic: 'Next Topic →',
    retake: 'Retake Quiz',
  },
  hi: {
    title: 'सेल्स अकादमी',
    subtitle: 'मेडिसिन पाउच महारत · 100 टॉपिक',
    otherLanguage: 'English',
    allTopics: 'सभी टॉपिक',
    content: 'सामग्री',
    script: 'सेल्स स्क्रिप्ट',
    takeaways: 'मुख्य बिंदु',
    quizTitle: 'क्विज़ के लिए तैयार?',
    quizRule: 'सभी 5 सही होने चाहिए। गलत = Q1 से शुरू।',
    startQuiz: 'क्विज़ शुरू करें →',
    wrong: 'गलत! Q1 से शुरू...',
    right: 'सही! ✓',
    restart: 'Q1 से शुरू करें',
    next: 'अगला →',
    finish: 'पूरा करें ✓',
    passedTitle: 'क्विज़ पास!',
    allRight: 'सभी 5 सही!',
    earned: '+25 अंक मिले।',
    nextTopic: 'अगला टॉपिक →',
    retake: 'फिर से करें',
  },
} as const satisfies Record<Language, Record<string, string>>;

/** The English text stands in for a missing translation. */
export function topicText(topic: SalesTopic, field: 'title' | 'content' | 'script', language: Language): string {
  // An empty Hindi text counts as missing: with titleHi '' and titleEn 'Price objections', both
  // languages give 'Price objections'.
  return (language === 'hi' && topic[`${field}Hi`]) || topic[`${field}En`];
}

export function questionText(question: TopicQuestion, field: 'question' | 'explanation', language: Language): string {
  // A text lacking in both languages comes out as '', so callers needn't handle undefined.
  return (language === 'hi' && question[`${field}Hi`]) || question[`${field}En`] || '';
}
