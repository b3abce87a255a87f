import { copyTable } from '@/domain/words/copyTable';

/** The words of looking back on a finished workout. */
export const SESSION_RECAP_COPY = copyTable({
  effortTitle: 'training:session.recapEffortTitle',
  effortEdit: 'common:actions.edit',
  effortSave: 'common:actions.save',
  effortUnrated: 'training:session.recapEffortUnrated',
  empty: 'training:session.recapEmpty',
  goneTitle: 'training:session.recapGoneTitle',
  goneBody: 'training:session.recapGoneBody',
  menu: 'training:session.recapMenu',
  resetAction: 'training:session.recapResetAction',
  resetTitle: 'training:session.recapResetTitle',
  resetBody: 'training:session.recapResetBody',
  resetConfirm: 'training:session.recapResetConfirm',
  resetFailed: 'training:session.recapResetFailed',
  expandSets: 'training:session.recapExpandSets',
  collapseSets: 'training:session.recapCollapseSets',
});
