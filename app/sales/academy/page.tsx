/*
 * Leads a learner from the list of topics to the reader, the quiz and the result, one view at a
 * time. `useOpenTopic` supplies the view and the topic, also from a `topicId` in the address,
 * while language and the outcome of the quiz are kept here, as they must outlive the views that
 * set them.
 */
import { useState } from 'react';
import { useSearchParams } from 'react-router';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { useIsAlive } from '#app/foundation/ui/page/use-browser-value.ts';
import { DashboardShell } from '#app/frame/shell/dashboard-shell.tsx';
import { Quiz } from './quiz.tsx';
import { QuizPassed } from './quiz-passed.tsx';
import { type Language, readAcademy } from './records.ts';
import { TopicList } from './topic-list.tsx';
import { TopicReader } from './topic-reader.tsx';
import { useOpenTopic } from './use-open-topic.ts';

export default function SalesAcademyPage() {
  // The first view knows no address.
  return <DashboardShell>{useIsAlive() ? <SalesAcademy /> : <p className="p-4">Loading...</p>}</DashboardShell>;
}

function SalesAcademy() {
  const [address] = useSearchParams();
  const academy = useServiceData('/sales-learning/topics', { on401: 'refuse', accept: readAcademy });
  const { view, topic, isIncomplete, openingId, open, setView, showList } = useOpenTopic(
    academy.data,
    address.get('topicId'),
  );
  const [language, setLanguage] = useState<Language>('en');
  const [hasEarnedPoints, setHasEarnedPoints] = useState(false);
  const spoken = { language, onLanguage: setLanguage };

  // Without a topic the list shows whatever the view says; below this line a topic is certain.
  if (!topic || view === 'list') {
    return <TopicList {...spoken} academy={academy} lastId={topic?.id} openingId={openingId} onOpen={open} />;
  }
  if (view === 'read') {
    return (
      <TopicReader
        {...spoken}
        topic={topic}
        isIncomplete={isIncomplete}
        isLoading={openingId === topic.id}
        onRetry={() => open(topic)}
        onBack={showList}
        onQuiz={() => setView('quiz')}
      />
    );
  }
  if (view === 'quiz') {
    return (
      <Quiz
        {...spoken}
        topic={topic}
        points={academy.data?.totalPoints ?? 0}
        reload={academy.reload}
        onBack={showList}
        onPassed={(hasEarned) => {
          // Kept for the result view, since the quiz and its state are gone by then.
          setHasEarnedPoints(hasEarned);
          setView('result');
        }}
      />
    );
  }
  // What is left is the result. A retake mounts a new `Quiz`, which starts with no answers.
  return (
    <QuizPassed
      language={language}
      hasEarnedPoints={hasEarnedPoints}
      onRetake={() => setView('quiz')}
      onNext={() => {
        // The list shows at once; the reload isn't waited for.
        setView('list');
        academy.reload();
      }}
    />
  );
}
