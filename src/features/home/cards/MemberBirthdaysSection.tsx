/*
 * Turns today's date into a month and a day, asks for the members born on it, and draws each as a
 * round portrait that opens the member's page. The date comes through a timed text, so a new day
 * leads to a new query key and so to another list. The year is used only for the ages.
 */
import Cake from 'lucide-react-native/icons/cake';
import { SizableText, View, YStack } from 'tamagui';
import { LinearGradient } from 'tamagui/linear-gradient';
import { useAppTranslation } from '@/core/i18n/useAppTranslation';
import { useNavigateIntent } from '@/core/navigation/navigateIntent';
import { routes } from '@/core/navigation/routes';
import type { Member } from '@/domain/records/catalogue';
import { formatCalendarDate } from '@/ui/dates/calendarDate';
import { useTimedText } from '@/ui/dates/useTimedText';
import { BareButton } from '@/ui/forms/BareButton';
import { resolveImageForSurface } from '@/ui/image/imageVariants';
import { UserAvatar } from '@/ui/image/UserAvatar';
import { HomeSection } from '../HomeSection';
import { Strip } from '../Strip';
import { useMemberBirthdays } from './queries';

/**
 * The ring's size also sets the tile height below: 70 + 4 + 18 + 16 = 108. The 18 and 16 are the
 * line heights in Birthday, so change them together.
 */
const RING_SIZE = 70;
/** With the gap, the name and the age. */
const TILE_HEIGHT = RING_SIZE + 4 + 18 + 16;
/**
 * Opposite corners make the gradient run diagonally.
 */
const RING = { colors: ['#facc15', '#f97316', '#ec4899'], start: { x: 0, y: 0 }, end: { x: 1, y: 1 } };

/** Whose birthday it is today; nothing when it is nobody's, or that can't be read. */
export function MemberBirthdaysSection() {
  const { t } = useAppTranslation();
  // A text such as "2025-03-09" becomes 2025, 3 and 9. The month thus counts from 1, as the query
  // expects.
  const [year = 0, month = 0, day = 0] = useTimedText(() => formatCalendarDate(new Date()))
    .split('-')
    .map(Number);
  const { data: members = [], isPending, isPaused } = useMemberBirthdays(month, day);
  // A query paused for lack of network is pending too, but may stay so for long; it gets no
  // placeholder.
  const isAwaited = isPending && !isPaused;
  if (members.length === 0 && !isAwaited) return null;

  // The placeholder is 70 wide with 6 at either side, which makes the 82 of a real tile. With the
  // strip's margin of 10, its circle begins at 16.
  return (
    <HomeSection title={t('birthdays.title')}>
      <Strip gap={4} margin={10}>
        {/* Nearly every day is somebody's: without their room, they would push home down as they arrive. */}
        {isAwaited ? (
          <View aria-hidden mx={6} height={TILE_HEIGHT}>
            <View width={RING_SIZE} height={RING_SIZE} rounded={RING_SIZE / 2} bg="surfaceMuted" />
          </View>
        ) : null}
        {members.map((member) => (
          <Birthday key={member.id} member={member} year={year} />
        ))}
      </Strip>
    </HomeSection>
  );
}

function Birthday({ member, year }: { member: Member; year: number }) {
  const { t } = useAppTranslation();
  const navigate = useNavigateIntent();
  // Only a date that starts with four digits gives a year: "2001-03-09" gives "2001", and in 2025
  // an age of 24. Without one, years is NaN, but it is never shown because age then stays
  // undefined.
  const birthYear = member.birthDate?.match(/^\d{4}/)?.[0];
  const years = year - Number(birthYear);
  const age = birthYear && t('birthdays.age', { age: years, count: years });
  const image = resolveImageForSurface('avatar', member.imageVariants, member.image);

  // The inner disc is 70 - 2 × 3 = 64 across and the avatar 60, which leaves a thin rim of
  // background between portrait and ring. The picture is hidden from screen readers, as the
  // button's label already says the name and age.
  return (
    <BareButton
      aria-label={age ? `${member.name}, ${age}` : member.name}
      width={82}
      flexDirection="column"
      justify="flex-start"
      gap="1-5"
      rounded={12}
      onPress={() => navigate(routes.member(member.publicId), { source: 'home_birthday' })}
    >
      <View aria-hidden position="relative" width={RING_SIZE} height={RING_SIZE}>
        <LinearGradient position="absolute" inset={0} rounded={RING_SIZE / 2} {...RING} />
        <View position="absolute" inset={3} items="center" justify="center" rounded={RING_SIZE / 2} bg="background">
          <UserAvatar user={{ image, username: member.name }} size={RING_SIZE - 10} />
        </View>
        <View
          position="absolute"
          r={-2}
          b={-2}
          p={4}
          rounded={13}
          borderWidth={2}
          borderColor="background"
          bg="#db2777"
        >
          <Cake size={13} color="white" />
        </View>
      </View>
      <YStack width="100%">
        <SizableText size="3" lineHeight="18px" fontWeight="700" text="center" numberOfLines={1}>
          {`${member.name} `}
        </SizableText>
        {age ? (
          <SizableText size="2" lineHeight="16px" color="textMuted" text="center">
            {age}
          </SizableText>
        ) : null}
      </YStack>
    </BareButton>
  );
}
