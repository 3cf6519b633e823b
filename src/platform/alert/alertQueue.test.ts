/*
 * Drives the alert queue through its store, without drawing a dialog. Alerts are enqueued, then
 * answered by id or cancelled together, and the first in the list counts as the one shown. The
 * tests share one store, so it is emptied before each of them.
 */
import { answerAlert, cancelAlerts, enqueueAlert, useAlertQueue } from './alertQueue';
import { getDismissButton } from './dismissButton';

const getShown = () => {
  const [alert] = useAlertQueue.getState().alerts;
  if (!alert) throw new Error('No alert is shown');
  return alert;
};

beforeEach(() => useAlertQueue.setState({ alerts: [] }));

test('alerts wait for their turn, and an answer may raise the next one', () => {
  // Runs while "Saved" is already waiting, so "Deleted" has to line up behind it.
  const remove = jest.fn(() => enqueueAlert({ title: 'Deleted' }));
  enqueueAlert({
    title: 'Delete?',
    buttons: [
      { text: 'Cancel', style: 'cancel' },
      { text: 'Delete', onPress: remove },
    ],
  });
  enqueueAlert({ title: 'Saved' });

  const question = getShown();
  expect(question.title).toBe('Delete?');
  expect(getDismissButton(question.buttons)?.text).toBe('Cancel');
  answerAlert(question.id, question.buttons[1]);
  expect(remove).toHaveBeenCalledTimes(1);

  const note = getShown();
  // Enqueued without buttons, the alert still has an "OK" that can dismiss it.
  expect([note.title, getDismissButton(note.buttons)?.text]).toEqual(['Saved', 'OK']);
  answerAlert(note.id);
  expect(getShown().title).toBe('Deleted');
});

test('Escape answers nothing when the user has to choose', () => {
  // With no button to give, `AlertDialog` leaves the alert open.
  expect(getDismissButton([{ text: 'This' }, { text: 'That' }])).toBeUndefined();
});

test('cancelling closes the waiting alerts too, and presses nothing but cancel buttons', () => {
  const pressed: string[] = [];
  const button = (text: string) => ({ text, onPress: () => void pressed.push(text) });
  enqueueAlert({ title: 'Saved', buttons: [button('Go on')] });
  enqueueAlert({ title: 'Delete?', buttons: [button('Delete'), { ...button('Keep'), style: 'cancel' }] });

  cancelAlerts();
  // "Saved" has no cancel button and closes without a press.
  expect(pressed).toEqual(['Keep']);
  expect(useAlertQueue.getState().alerts).toEqual([]);
});
