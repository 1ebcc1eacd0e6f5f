import type { PlainPage } from './page-register';

/** Where links from outside lead. A part that starts with ":" stands for anything. */
const routes: Record<string, PlainPage> = {
  '/profile': 'ProfilePage',
  '/products/:productId': 'HomePage',
  '/': 'ProfilePage',
  '/epms/emailLink/threadLink': 'NewInfoPage',
  '/publishedscorecardreview': 'PublishedScorecardReviewDetails',
  '/my-profile': 'ProfileHomePage',
  '/about-me': 'AboutYouPage',
  '/work-experience': 'WorkExperiencePage',
  '/my-skills': 'SkillsAssessPage',
  '/my-education': 'EducationPage',
  '/my-certification-licence': 'LicenseAndCertificationPage',
  '/my-languages': 'LanguagesPage',
  '/profile/others': 'OthersPage',
  '/my-current-role': 'CurrentRolePage',
  '/my-future-role': 'FutureRolePage',
  '/my-learning-plan': 'LearningPlanPage',
  '/my-assessments': 'AssessmentsPage',
  '/my-jobs': 'JobsPage',
  '/ssoRedirect': 'LoginPage',
  '/special-interest-group': 'MissionMenuPage',
};

interface LinkMatch {
  page: PlainPage;
  /** Arguments of the path and of the query. */
  args: Record<string, string>;
}

/** The page that a link asks for. The link may be a full address or only its path. */
export function matchLink(link: string): LinkMatch | undefined {
  const url = parsed(link);
  if (!url) return undefined;
  const path = url.pathname.replace(/\/+$/, '') || '/';
  for (const [route, page] of Object.entries(routes)) {
    const names = [...route.matchAll(/:(\w+)/g)].map(([, name]) => name);
    const found = new RegExp(`^${route.replace(/:\w+/g, '([^/]+)')}$`).exec(path);
    if (!found) continue;
    const inPath = names.map((name, index) => [name, decodeURIComponent(found[index + 1])]);
    return { page, args: { ...Object.fromEntries(url.searchParams), ...Object.fromEntries(inPath) } };
  }
  return undefined;
}

/** A custom scheme such as "app://ssoRedirect" has its path where others have their host. */
function parsed(link: string): URL | undefined {
  try {
    const [, scheme, rest] = /^([a-z][\w+.-]*):\/\/(.*)$/i.exec(link) ?? [];
    const path = !scheme ? link : /^https?$/i.test(scheme) ? undefined : `/${rest.replace(/^\/+/, '')}`;
    return path === undefined ? new URL(link) : new URL(path, 'https://app');
  } catch {
    return undefined;
  }
}
