export type EntryName =
  | 'kudos'
  | 'checkIn'
  | 'coachIn'
  | 'meetingLog'
  | 'callLog'
  | 'announcement'
  | 'mission'
  | 'flexiblePay'
  | 'hotline'
  | 'virtualClinic'
  | 'questions'
  | 'dependents';

/** Something that the user can start from the create menu. */
interface Entry {
  name: EntryName;
  /** Text key. */
  label: string;
  /** The translation variant may have its own words. */
  hasVariant?: boolean;
  icon: string;
  /** Under which name its use is reported. */
  report: string;
}

interface Rights {
  can(operation: string): boolean;
  /** The company lets people check in whenever they like. */
  hasOpenCheckIn: boolean;
  isPylon: boolean;
}

/** What the user may start. */
export function entries({ can, hasOpenCheckIn, isPylon }: Rights): Entry[] {
  const all: (Entry & { isShown: boolean })[] = [
    { name: 'callLog', label: 'postCallIn', icon: 'call-outline', report: 'Tap_Call_in', isShown: can('CALL_LOGS') },
    {
      name: 'meetingLog',
      label: 'createMeetIn',
      hasVariant: true,
      icon: 'people-outline',
      report: isPylon ? 'Tap_checkIn' : 'Tap_Meet_in',
      isShown: can('MEETING_LOGS'),
    },
    { name: 'hotline', label: 'hotlineNumber', icon: 'headset-outline', report: 'Tap_HotlineNumber', isShown: isPylon },
    {
      name: 'virtualClinic',
      label: 'virtualHealthPortal',
      icon: 'medkit-outline',
      report: 'Tap_VirtualHealthPortal',
      isShown: isPylon,
    },
    { name: 'questions', label: 'FAQs', icon: 'help-circle-outline', report: 'Tap_FAQs', isShown: isPylon },
    { name: 'dependents', label: 'manageDependents', icon: 'home-outline', report: 'Tap_ManageDependents', isShown: isPylon },
    { name: 'coachIn', label: 'conductCoachIn', icon: 'chatbubbles-outline', report: 'Tap_Coach_in', isShown: can('COACH_IN') },
    {
      name: 'checkIn',
      label: 'checkIn',
      icon: 'checkmark-circle-outline',
      report: 'Tap_CheckIn',
      isShown: can('CHECKIN') && hasOpenCheckIn,
    },
    {
      name: 'announcement',
      label: 'makeAnnoucementUpdate',
      hasVariant: true,
      icon: 'megaphone-outline',
      report: 'Tap_Make_Announcement',
      isShown: can('USER_ANNOUNCEMENT'),
    },
    { name: 'flexiblePay', label: 'flexiblePay', icon: 'wallet-outline', report: 'Tap_FlexiPay', isShown: can('FLEXI_PAY') },
    {
      name: 'mission',
      label: 'joinAMission',
      icon: 'rocket-outline',
      report: 'Tap_Join_Mission',
      isShown: can('MISSION_USER') || can('MISSION_ADMIN'),
    },
    { name: 'kudos', label: 'giveKudos', icon: 'ribbon-outline', report: 'Tap_Kudos', isShown: can('KUDOS') },
  ];
  return all.filter(({ isShown }) => isShown);
}
