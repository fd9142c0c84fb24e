/*
 * Builds the store actions behind the settings dialogs of several outside services and extra
 * screens, each group working on its own modal's slice of the integration settings state.
 * `memberSetters` turns a map from action name to member name into plain setters for one slice,
 * and `resetAction` adds a reset where a dialog has one. The kitchen screen also gets actions that
 * edit single steps of its `customFlowSteps` list through the recipe form of `set`.
 */
import { memberSetters } from '@/core/store/memberSetters';
import type { KitchenFlowStep } from '@/data/kitchen/kitchenTypes';
import { resetAction, type SetIntegrationSettings } from './integrationSettingsFields';

/** The dialogs of the extra screens and of the other outside services. */
export const serviceFormActions = (set: SetIntegrationSettings) => ({
  ...memberSetters(set, ['intSettings/iletmen', 'IntSettingsIletmen'], 'intSIletmenModal', {
    setIntSettingsIletmenLoading: 'loading',
    setIntSettingsIletmenSettings: 'settings',
    setIntSettingsIletmenFormTouched: 'formTouched',
  }),
  resetIntSettingsIletmenModal: resetAction(set, 'iletmen/reset', 'intSIletmenModal'),

  ...memberSetters(set, ['intSettings/callerId', 'IntSettingsCallerId'], 'intSCallerIdModal', {
    setIntSettingsCallerIdLoading: 'loading',
    setIntSettingsCallerIdSettings: 'settings',
    setIntSettingsCallerIdFormTouched: 'formTouched',
  }),
  resetIntSettingsCallerIdModal: resetAction(set, 'callerId/reset', 'intSCallerIdModal'),

  ...memberSetters(set, ['intSettings/finedine', 'IntSettingsFinedine'], 'intSFinedineModal', {
    setIntSettingsFinedineLoading: 'loading',
    setIntSettingsFinedineSettings: 'settings',
    setIntSettingsFinedineBranchKey: 'branchKey',
  }),

  ...memberSetters(set, ['intSettings/zopcost', 'IntSettingsZopCOST'], 'intSZopcostModal', {
    setIntSettingsZopCOSTLoading: 'loading',
    setIntSettingsZopCOSTSendingProducts: 'sendingProducts',
    setIntSettingsZopCOSTSettings: 'settings',
  }),

  ...memberSetters(
    set,
    ['intSettings/customerScreen', 'IntSettingsCustomerScreen'],
    'intSCustomerScreenModal',
    {
      setIntSettingsCustomerScreenLoading: 'loading',
      setIntSettingsCustomerScreenSettings: 'settings',
    },
  ),

  ...memberSetters(set, ['intSettings/orderScreen', 'IntSettingsOrderScreen'], 'intSOrderScreenModal', {
    setIntSettingsOrderScreenLoading: 'loading',
    setIntSettingsOrderScreenSettings: 'settings',
  }),

  ...memberSetters(set, ['intSettings/kitchen', 'IntSettingsKitchenScreen'], 'intSKitchenScreenModal', {
    setIntSettingsKitchenScreenLoading: 'loading',
    setIntSettingsKitchenScreenSettings: 'settings',
  }),
  // The step goes to the end with the `order` it already carries. To fit the numbering that a
  // removal leaves behind, a caller passes the list's length plus one.
  addIntSettingsKitchenScreenStep: (step: KitchenFlowStep) =>
    set(
      ({ intSKitchenScreenModal: { settings } }) => {
        // The recipe edits the state it receives and returns nothing, so it depends on a `set`
        // that accepts changes made in place.
        settings.customFlowSteps.push(step);
      },
      false,
      'intSettings/kitchen/addStep',
    ),
  removeIntSettingsKitchenScreenStep: (id: string) =>
    set(
      ({ intSKitchenScreenModal: { settings } }) => {
        // Numbers are taken from the position, which closes the gap: of the orders 1, 2 and 3,
        // removing the second leaves 1 and 2.
        settings.customFlowSteps = settings.customFlowSteps
          .filter((step) => step.id !== id)
          .map((step, at) => ({ ...step, order: at + 1 }));
      },
      false,
      'intSettings/kitchen/removeStep',
    ),
  updateIntSettingsKitchenScreenStepName: (id: string, name: string) =>
    set(
      ({ intSKitchenScreenModal: { settings } }) => {
        const step = settings.customFlowSteps.find((each) => each.id === id);
        // An `id` that is not in the list changes nothing.
        if (step) step.name = name;
      },
      false,
      'intSettings/kitchen/updateStepName',
    ),
  reorderIntSettingsKitchenScreenSteps: (steps: KitchenFlowStep[]) =>
    set(
      ({ intSKitchenScreenModal: { settings } }) => {
        // The list is stored as given, so the `order` of its steps must already match their
        // positions.
        settings.customFlowSteps = steps;
      },
      false,
      'intSettings/kitchen/reorderSteps',
    ),
});
