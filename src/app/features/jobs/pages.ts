export const jobPages = {
  JobsPage: () => import('./marketplace/jobs.page').then(m => m.JobsPage),
  SorJobsPage: () => import('./marketplace/sort-jobs.modal').then(m => m.SorJobsPage),
  FilterJobsPage: () => import('./marketplace/filter-jobs.modal').then(m => m.FilterJobsPage),
  PostedJobsPage: () => import('./marketplace/posted-jobs.page').then(m => m.PostedJobsPage),

  JobDetailsPage: () => import('./applying/job-details.page').then(m => m.JobDetailsPage),
  ConsentPage: () => import('./applying/consent.modal').then(m => m.ConsentPage),

  CreateJobPage: () => import('./posting/create-job.page').then(m => m.CreateJobPage),
  AddskillsCreateJobPage: () => import('./posting/add-skills.modal').then(m => m.AddskillsCreateJobPage),
  AddJobsAssessmentsPage: () => import('./posting/add-assessments.modal').then(m => m.AddJobsAssessmentsPage),

  JobDetails3Page: () => import('./managing/own-job.page').then(m => m.OwnJobPage),
  JobDetails2Page: () => import('./managing/own-job.page').then(m => m.OwnJobPage),
  JobDetails1Page: () => import('./managing/job-applications.page').then(m => m.JobDetails1Page),
  JobCandidatesPage: () => import('./managing/job-candidates.page').then(m => m.JobCandidatesPage),
  ApplicationPage: () => import('./managing/application.page').then(m => m.ApplicationPage),
};

type Names = typeof jobPages;
declare module '@core/navigation/page-register' {
  interface PageNames extends Names {}
}
