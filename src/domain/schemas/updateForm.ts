import { z } from 'zod';
import { replacedImageKey } from './fields';

type UpdateField<Name, Rule extends z.core.SomeType> = z.ZodOptional<
  Name extends 'imageKey' ? typeof replacedImageKey : Rule
>;

type UpdateFields<Shape extends z.ZodRawShape> = { [Name in keyof Shape]: UpdateField<Name, Shape[Name]> };

type PatchFields<Shape extends z.ZodRawShape> = {
  [Name in keyof Shape]: UpdateField<Name, Shape[Name] extends z.ZodDefault<infer Rule> ? Rule : Shape[Name]>;
};

/**
 * The update form of a create form: every field may be absent, and an image may be taken away.
 * Rules that relate two fields stay behind. Defaults stay: an absent field with a default takes it.
 */
export function createToUpdate<Shape extends z.ZodRawShape>(createForm: z.ZodObject<Shape>) {
  const fields: z.ZodRawShape =
    'imageKey' in createForm.shape ? { ...createForm.shape, imageKey: replacedImageKey } : createForm.shape;
  return z.object(fields).partial() as unknown as z.ZodObject<UpdateFields<Shape>>;
}

/** Like `createToUpdate`, but an absent field stays absent whatever its default. */
export function createToPatch<Shape extends z.ZodRawShape>(createForm: z.ZodObject<Shape>) {
  const fields: z.ZodRawShape = Object.fromEntries(
    Object.entries(createForm.shape).map(([name, field]) => [
      name,
      field instanceof z.ZodDefault ? field.unwrap() : field,
    ]),
  );
  return createToUpdate(z.object(fields)) as unknown as z.ZodObject<PatchFields<Shape>>;
}
