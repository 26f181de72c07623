/**
 * Builds the sample lessons, each with a quiz whose questions carry English and Hindi texts and
 * the position of the right choice. Every call of sampleTopics makes new topics, and each topic
 * calls questionsOnCalls for itself, so the quizzes are worded alike but share no question
 * objects. The group numbers put the first two lessons before the last two, which the locks of the
 * learning endpoints rely on. Choices and key points come in several stored forms on purpose, so
 * whoever shows them must recognise the form first.
 */
type Question = {
  questionEn: string;
  questionHi: string;
  /**
   * Four forms occur below: an object with a list for each language, that same object as JSON
   * text, a JSON text of a single list, and a plain array. A single list serves both languages.
   */
  options: unknown;
  /**
   * Counts from 0 and holds for both languages, so their lists must keep the same order: 1 in the
   * first question is the name and the business in either one.
   */
  correctIndex: number;
  explanationEn: string;
  explanationHi: string;
};

/**
 * Kept as text, not as an object, to give the questions that use it the JSON form. Index 0 is yes
 * in both languages.
 */
const YES_NO = JSON.stringify({ en: ['Yes', 'No'], hi: ['हाँ', 'नहीं'] });

/**
 * Each pair is English first, then Hindi. Both are plain strings, so the compiler does not notice
 * a swapped pair.
 */
const question = (
  [questionEn, questionHi]: [string, string],
  options: unknown,
  correctIndex: number,
  [explanationEn, explanationHi]: [string, string],
): Question => ({ questionEn, questionHi, options, correctIndex, explanationEn, explanationHi });

/** Their choices come in all the forms that the service has stored over the years. */
const questionsOnCalls = (): Question[] => [
  question(
    ['What do you say first on a call?', 'कॉल पर सबसे पहले क्या कहें?'],
    {
      en: ['The price', 'Your name and the business', 'The delivery time'],
      hi: ['कीमत', 'अपना नाम और कंपनी', 'डिलीवरी का समय'],
    },
    1,
    ['Nobody trusts a price without a name.', 'नाम के बिना कीमत पर कोई भरोसा नहीं करता।'],
  ),
  question(['Do you let the customer finish speaking?', 'क्या ग्राहक को पूरी बात कहने दें?'], YES_NO, 0, [
    'Who interrupts misses the need.',
    'बीच में टोकने से ज़रूरत छूट जाती है।',
  ]),
  question(
    ['Which pouch does a chemist use most?', 'केमिस्ट कौन सा पाउच सबसे ज़्यादा इस्तेमाल करता है?'],
    '["3 × 4 in", "5 × 7 in", "9 × 12 in"]',
    1,
    ['Most strips fit into 5 × 7 in.', 'ज़्यादातर पत्ते 5 × 7 in में आते हैं।'],
  ),
  question(['Do you note the next call before you hang up?', 'फ़ोन रखने से पहले अगली कॉल लिखें?'], YES_NO, 0, [
    'What is not noted is forgotten.',
    'जो लिखा नहीं, वह भूल जाता है।',
  ]),
  question(['How many pieces are the smallest order?', 'सबसे छोटा ऑर्डर कितने पीस का है?'], ['500', '1,000', '5,000'], 1, [
    'A plate pays from 1,000 pieces on.',
    'प्लेट का खर्च 1,000 पीस से निकलता है।',
  ]),
];

/** The lessons of the academy, with what their quizzes ask. */
export const sampleTopics = () => [
  {
    id: 'topic-1',
    orderIndex: 1,
    groupNumber: 1,
    titleEn: 'Introduction and rapport',
    titleHi: 'परिचय और भरोसा',
    difficulty: 'BEGINNER',
    estimatedMins: 6,
    sourceBook: 'The counter and the customer',
    contentEn: 'Say who you are and why you call.\n\nThen ask one question, and listen to the whole answer.',
    contentHi: 'बताइए कि आप कौन हैं और क्यों कॉल कर रहे हैं।\n\nफिर एक सवाल पूछिए और पूरा जवाब सुनिए।',
    scriptEn: 'Good morning, I print medicine pouches for chemists in your town. Which size do you use most?',
    scriptHi: 'नमस्ते, मैं आपके शहर के केमिस्टों के लिए दवा के पाउच छापता हूँ। आप कौन सा साइज़ इस्तेमाल करते हैं?',
    keyPoints: ['Name first, price last', 'One question at a time'] as unknown,
    questions: questionsOnCalls(),
  },
  {
    id: 'topic-2',
    orderIndex: 2,
    groupNumber: 1,
    titleEn: 'Discover the need',
    titleHi: 'ज़रूरत को समझें',
    difficulty: 'INTERMEDIATE',
    estimatedMins: 8,
    sourceBook: 'Questions that sell',
    contentEn: 'Ask how many pouches go over the counter in a day, and what is printed on them now.',
    contentHi: 'पूछिए कि एक दिन में कितने पाउच जाते हैं और अभी उन पर क्या छपा है।',
    scriptEn: '',
    scriptHi: '',
    keyPoints: '["Count the pouches of a day", "See the present print"]',
    questions: questionsOnCalls(),
  },
  {
    id: 'topic-3',
    orderIndex: 3,
    groupNumber: 2,
    titleEn: 'Handling a price objection',
    titleHi: 'कीमत की आपत्ति संभालना',
    difficulty: 'ADVANCED',
    estimatedMins: 10,
    sourceBook: 'Questions that sell',
    contentEn: 'Reckon the price of one pouch, never that of the whole order.',
    contentHi: 'पूरे ऑर्डर की नहीं, एक पाउच की कीमत बताइए।',
    scriptEn: 'It is forty paise a pouch, and your name goes home with every medicine.',
    scriptHi: 'एक पाउच चालीस पैसे का है, और हर दवा के साथ आपका नाम घर जाता है।',
    keyPoints: ['Speak of one pouch'],
    questions: questionsOnCalls(),
  },
  {
    id: 'topic-4',
    orderIndex: 4,
    groupNumber: 2,
    titleEn: 'Closing the deal',
    titleHi: 'सौदा पक्का करना',
    difficulty: 'PRO',
    estimatedMins: 9,
    sourceBook: 'The counter and the customer',
    contentEn: 'Offer two quantities, and ask which one to print.',
    contentHi: 'दो मात्राएँ बताइए और पूछिए कि कौन सी छापें।',
    scriptEn: '',
    scriptHi: '',
    keyPoints: ['Two choices, one question'],
    questions: questionsOnCalls(),
  },
];
