import { sections as catalogue } from '@/features/catalogue/catalogue.gallery';
import { sections as home } from '@/features/home/home.gallery';
import { sections as alert } from '@/ui/alert/alert.gallery';
import { sections as choices } from '@/ui/choices/choices.gallery';
import { sections as country } from '@/ui/country/country.gallery';
import { sections as dates } from '@/ui/dates/dates.gallery';
import { sections as entity } from '@/ui/entity/entity.gallery';
import { sections as dateField } from '@/ui/forms/dateField.gallery';
import { sections as selects } from '@/ui/forms/selects.gallery';
import { sections as textFields } from '@/ui/forms/textFields.gallery';
import type { GallerySection } from '@/ui/gallery';
import { sections as header } from '@/ui/header/header.gallery';
import { sections as image } from '@/ui/image/image.gallery';
import { sections as layout } from '@/ui/layout/layout.gallery';
import { sections as motion } from '@/ui/motion/motion.gallery';
import { sections as pager } from '@/ui/pager/pager.gallery';
import { sections as refresh } from '@/ui/refresh/refresh.gallery';
import { sections as settings } from '@/ui/settings/settings.gallery';
import { sections as sheet } from '@/ui/sheet/sheet.gallery';
import { sections as states } from '@/ui/states/states.gallery';
import { sections as text } from '@/ui/text/text.gallery';
import { sections as theme } from '@/ui/theme/theme.gallery';
import { sections as toast } from '@/ui/toast/toast.gallery';
import { sections as topBar } from '../topBar.gallery';

/** What the gallery shows, from top to bottom. A component's own sections stand beside it in `x.gallery.tsx`. */
export const gallerySections: readonly GallerySection[] = [
  layout,
  header,
  text,
  choices,
  textFields,
  selects,
  dateField,
  country,
  settings,
  entity,
  image,
  dates,
  states,
  refresh,
  toast,
  alert,
  sheet,
  motion,
  pager,
  topBar,
  catalogue,
  home,
  theme,
].flat();
