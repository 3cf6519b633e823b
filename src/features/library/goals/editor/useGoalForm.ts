import { noop } from '@tanstack/react-query';
import { useCallback, useMemo, useReducer } from 'react';
import type { Photocard } from '@/domain/records/photocards';
import { saveCollectionGoalSchema, updateCollectionGoalSchema } from '@/domain/schemas/collectionGoal';
import { useGuardedAction } from '@/ui/forms/useGuardedAction';
import { useSaveGoal } from '../mutations';
import { createGoalEditorState, goalEditorReducer, type GoalFields } from './goalEditorReducer';

export interface GoalFormOptions {
  /** Read once: a goal that is read again leaves the form alone. */
  initial: GoalFields;
  /** Of the goal that is edited; left out for a new one. */
  id?: string;
  onDone: (goalId: string) => void;
}

/** The name and the cards of a goal while they are chosen. Nothing changes while they are being saved. */
export function useGoalForm({ initial, id, onDone }: GoalFormOptions) {
  const [form, dispatch] = useReducer(goalEditorReducer, initial, createGoalEditorState);
  const { name, cards, isRenamed, originalIds } = form;
  const selectedIds = useMemo(() => new Set(cards.map((card) => card.id)), [cards]);
  const { mutateAsync: saveGoal, isError } = useSaveGoal();

  const fields = { name, photocardIds: [...selectedIds] };
  const { data: input } = id
    ? updateCollectionGoalSchema.safeParse({ ...fields, originalPhotocardIds: originalIds })
    : saveCollectionGoalSchema.safeParse(fields);
  const { run: send, isBusy: isSaving } = useGuardedAction(saveGoal, { once: true });

  return {
    name,
    cards,
    selectedIds,
    isSaving,
    isError,
    isValid: input !== undefined,
    rename: (typed: string) => dispatch({ type: 'rename', name: typed }),
    add: useCallback(
      (photocard: Photocard) => {
        if (!isSaving && photocard.image) dispatch({ type: 'add', card: { id: photocard.id, image: photocard.image } });
      },
      [isSaving],
    ),
    remove: useCallback(
      (photocardId: string) => {
        if (!isSaving) dispatch({ type: 'remove', id: photocardId });
      },
      [isSaving],
    ),
    save: () => {
      if (input) send({ id, input, isRenamed }, { onSuccess: (goal) => onDone(goal.id) }).catch(noop);
    },
  };
}
