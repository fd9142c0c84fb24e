/*
 * Answers requests for version releases, customers, lookups, couriers, printers and support
 * tickets with canned demo data. An entry ties an HTTP method and a path pattern to a handler, and
 * the handler's result is the reply. Reads wrap a fixture in ok or okList, while writes mostly go
 * to the shared echo and noopMutation handlers. The inline handlers here store nothing, so a read
 * after a write still gives the fixture data.
 */
import { echo, genId, noopMutation, ok, okList } from '../demoResponses';
import { any, type DemoRoute, del, get, post, put } from '../demoRouteTable';
import { demoReleaseNotes } from '../fixtures/branchSettings';
import { demoBackofficeLookups } from '../fixtures/lookups';
import { demoCaseCustomers, demoCouriers, demoCustomers } from '../fixtures/people';
import {
  demoSettingsPrinterMaps,
  demoSettingsPrinters,
  demoSettingsPrinterTemplates,
  getDemoPrinterMapsByPrinter,
} from '../fixtures/printers';

/**
 * Some fixtures are served under two prefixes with different wrappers: demoSettingsPrinters goes
 * through ok under transactions and through okList under backoffice, so keep the wrapper when
 * moving or copying an entry. The three release reads share one fixture, and the id is ignored.
 * Creating a printer or a template replies with a new ID from genId, unlike the other creates,
 * which use echo. A path parameter reaches the handler by its name: a GET on
 * backoffice/v1/printers/p1/maps looks up the maps for p1. Support tickets are an empty list, and
 * the detail read gives null for any ID.
 */
export const miscRoutes: DemoRoute[] = [
  get('backoffice/v1/versionreleases/latest', () => ok(demoReleaseNotes)),
  get('backoffice/v1/versionreleases', () => ok([demoReleaseNotes])),
  get('backoffice/v1/versionreleases/:id', () => ok(demoReleaseNotes)),
  post('backoffice/v1/versionreleases', echo),
  put('backoffice/v1/versionreleases', echo),

  get('transactions/v1/definitions/customers', () => ok(demoCustomers)),
  post('transactions/v1/definitions/customers', echo),
  put('transactions/v1/definitions/customers', echo),
  del('transactions/v1/definitions/customers', noopMutation),
  get('backoffice/v1/customers', () => okList(demoCaseCustomers, true)),
  post('backoffice/v1/customers', echo),
  put('backoffice/v1/customers', echo),
  del('backoffice/v1/customers/:id', noopMutation),
  get('backoffice/v1/customers/:id/accounts', () => okList([], true)),

  get('backoffice/v1/definitions/lookups', () => okList(demoBackofficeLookups, true)),
  post('backoffice/v1/definitions/lookups/GiftReason', echo),
  put('backoffice/v1/definitions/lookups/GiftReason', echo),
  post('backoffice/v1/definitions/lookups/ReturnReason', echo),
  put('backoffice/v1/definitions/lookups/ReturnReason', echo),
  del('backoffice/v1/definitions/lookups/:id', noopMutation),

  get('transactions/v1/definitions/branch-couriers', () => ok(demoCouriers)),
  post('transactions/v1/definitions/branch-couriers', echo),
  put('transactions/v1/definitions/branch-couriers', echo),
  del('transactions/v1/definitions/branch-couriers', noopMutation),

  get('backoffice/v1/printers/templates', () => okList(demoSettingsPrinterTemplates, true)),
  post('backoffice/v1/printers/templates', () => ok(genId())),
  put('backoffice/v1/printers/templates', echo),
  del('backoffice/v1/printers/templates/:id', noopMutation),
  get('backoffice/v1/printers/:printerId/maps', ({ params }) =>
    ok(getDemoPrinterMapsByPrinter(params.printerId)),
  ),
  post('backoffice/v1/printers/:printerId/maps', echo),
  put('backoffice/v1/printers/:printerId/maps', echo),
  del('backoffice/v1/printers/:printerId/maps', noopMutation),
  get('transactions/v1/printers/maps', () => ok(demoSettingsPrinterMaps)),
  get('transactions/v1/printers/templates', () => ok(demoSettingsPrinterTemplates)),
  get('transactions/v1/printers', () => ok(demoSettingsPrinters)),
  post('transactions/v1/printers', echo),
  put('transactions/v1/printers', echo),
  del('transactions/v1/printers', noopMutation),
  get('backoffice/v1/printers', () => okList(demoSettingsPrinters, true)),
  post('backoffice/v1/printers', () => ok(genId())),
  put('backoffice/v1/printers', echo),
  del('backoffice/v1/printers/:id', noopMutation),

  get('backoffice/v1/supporttickets', () => okList([], true)),
  get('backoffice/v1/supporttickets/:id', () => ok(null)),
  post('backoffice/v1/supporttickets', echo),
  put('backoffice/v1/supporttickets', echo),
  post('backoffice/v1/supporttickets/attachments', () => ok({ fileName: 'demo.png', url: '' })),

  post('POSEntegration/UpdateOrder', noopMutation),
  any('POSEntegration', noopMutation),
];
