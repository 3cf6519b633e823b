import { Redirect } from 'expo-router';
import { routes } from '@/core/navigation/routes';

/** A link that leads nowhere leads home. */
export const UnknownPathPage = () => <Redirect href={routes.home()} />;
