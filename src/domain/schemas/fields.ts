import { z } from 'zod';

/*
 * Field rules shared by the schemas. Lengths count UTF-16 code units, and texts are trimmed before they are measured.
 */

export const tooLong = (subject: string, max: number) => `${subject} must be at most ${max} characters`;

/**
 * The limit of every text, as in `trimmedString.check(maxLength(100))`. The online service counts UTF-16 units, so an
 * emoji counts two; zod's own `.max()` counts it as one and lets through what the service refuses.
 */
export const maxLength = (maximum: number, message?: string) =>
  z.superRefine((text: string, context) => {
    if (text.length <= maximum) return;
    context.addIssue({ code: 'too_big', origin: 'string', maximum, inclusive: true, message });
  });

export const trimmedString = z.string().trim();

/** Anything but spaces, control characters and the many that show nothing, such as U+200B, U+3164 and U+2800. */
const visibleCharacter = /[^\s\p{Cc}\p{Cf}\p{Default_Ignorable_Code_Point}\u2800]/u;

/** A text in which there is something to see. */
export const trimmedNonEmptyString = (message?: string) =>
  trimmedString.check(
    z.superRefine((text: string, context) => {
      if (visibleCharacter.test(text)) return;
      context.addIssue({ code: 'too_small', origin: 'string', minimum: 1, inclusive: true, message });
    }),
  );

/** A text that may be empty; `subject` names it in the message. */
export const textUpTo = (max: number, subject: string) => trimmedString.check(maxLength(max, tooLong(subject, max)));

/** A text that must be filled in; `subject` names it in both messages. */
export const requiredText = (max: number, subject: string) =>
  trimmedNonEmptyString(`${subject} is required`).check(maxLength(max, tooLong(subject, max)));

/** The part of a catalogue record's address that its author chooses. */
export const zPublicId = requiredText(50, 'Public ID').regex(
  /^[A-Za-z0-9_-]+$/,
  'Public ID must contain only letters, numbers and hyphens',
);

/** The key under which the picture service keeps an uploaded image. */
export const imageKey = trimmedNonEmptyString('Image is required').check(maxLength(255, tooLong('Image key', 255)));

/** An image key in a change: null or an empty text takes the image away. */
export const replacedImageKey = trimmedString.check(maxLength(255)).nullable();

export const uuidList = (max: number) => z.array(z.uuid()).max(max);

/** A calendar date, "YYYY-MM-DD". */
export const dateText = trimmedString.check(maxLength(10)).check(z.iso.date());

/** A point in time in ISO 8601 form, with its zone. */
export const timeText = z.iso.datetime({ offset: true }).check(maxLength(35));
