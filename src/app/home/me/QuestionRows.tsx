/*
 * Turns questions into a group of rows under a heading. Each row passes its whole question on, so
 * the answer page needs no request.
 */
import { ArrowRow } from '@/common/controls';
import { useNavigation } from '@/common/navigation';
import type { HelpItem } from './help';
import { RowGroup } from './RowGroup';

/** Questions of the help centre. A tap opens the answer. */
export function QuestionRows({ heading, questions }: { heading: string; questions: HelpItem[] }) {
  // Taken from the hook, so the pages that use these rows needn't pass their navigation down.
  const navigation = useNavigation();
  return (
    <RowGroup heading={heading}>
      {questions.map((question) => (
        <ArrowRow
          key={question.id}
          text={question.title}
          oneLine
          onPress={() => navigation.navigate('help_detail', { dataModal: question })}
        />
      ))}
    </RowGroup>
  );
}
