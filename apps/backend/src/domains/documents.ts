/*
 * Builds the papers a saver can open: documents of the journal, inserts, a certificate of holdings
 * and contract papers. Contract papers are not stored here: the listing route and the download
 * route both rebuild them from the call's positions and employers, so an idDocument taken from the
 * list can be found again. Documents of the journal take two calls instead: the first swaps an id
 * for a ticket, the second redeems the ticket and runs the function behind it.
 */
import { type DocumentContractuel, FormulaireTransfert, PATHS } from '@zuv/models';
import { documentOf } from '../records/documents';
import { eventsFor } from '../records/journal';
import { operationsFor } from '../records/operations';
import { ofSaver } from '../run/memory';
import { insertFile } from '../files/inserts';
import { pdf } from '../files/pdf';
import { found } from '../http/refusal';
import type { Content, Routes, SaverCall } from '../http/routes';
import { inWords } from '../savers/calendar';
import { COMPANIES } from '../savers/companies';
import { inEuros, total } from '../savers/money';
import { portfolioOf, recordOf } from '../savers/portfolio';
import { MINUTE, Tickets } from '../run/tickets';

/**
 * A ticket holds a function, not a finished file, so the content is made when the download route
 * calls it.
 */
const tokens = ofSaver(() => new Tickets<() => Content>());

/** Documents made for the saver: certificates, contracts. */
export function documents(routes: Routes): void {
  routes.get(PATHS.documentRu, call => {
    // The documents of the journal are written with its events.
    eventsFor(call);
    // found refuses an unknown id before a ticket is issued, so the download route deals with
    // tickets alone.
    return { jeton: tokens(call).issue(found(documentOf(call, call.params.idRu)), MINUTE) };
  });
  routes.get(PATHS.documentTelecharger, call => tokens(call).redeem(call.query.text('jeton'))());

  routes.get(PATHS.attestationPosition, certificate);
  routes.get(PATHS.documentEncart, call => {
    // The search covers the operations of this call. One without a collective operation or inserts
    // adds an empty list, and an id outside them ends in found's refusal.
    const inserts = operationsFor(call).flatMap(
      ({ operationCollective }) => operationCollective?.encarts ?? [],
    );
    return insertFile(found(inserts.find(({ id }) => id === call.params.idCiblage)));
  });

  routes.get(PATHS.documentsContractuels, call => {
    // An empty value means any.
    const asked = (name: string, value: string) => (call.query.optional(name) || value) === value;
    // When a parameter is missing or empty, asked compares the value with itself, which is true.
    // Without categorie a NOTICE passes; with categorie=TARIFS its CONTRAT differs and it drops
    // out.
    const contract = call.query.optional('idContrat');
    // The employer is tested before the first map, which drops it. A given idContrat also removes
    // price lists and forms, since their contrats is empty.
    return {
      documents: [...companyDocuments(call), ...(call.query.optional('type') ? retireeGuides(call) : [])]
        .filter(({ company }) => asked('idEnt', company))
        .map(({ document }) => document)
        .filter(
          ({ type, categorie, contrats }) =>
            asked('type', type) &&
            // A blank form is none of the saver's papers: it comes only when it is asked for.
            (!(type in TRANSFER_FORMS) || !!call.query.optional('type')) &&
            asked('categorie', categorie) &&
            (!contract || contrats.includes(contract)),
        ),
    };
  });
  routes.get(PATHS.documentContractuel, call => {
    // No listing filter applies here, so a blank form or the retiree guide opens by its id even
    // though the plain list leaves it out.
    const { document } = found(
      [...companyDocuments(call), ...retireeGuides(call)].find(
        one => one.document.idDocument === call.params.idDocument,
      ),
    );
    return pdf(
      document.titre,
      document.type in TRANSFER_FORMS ? BLANK_FORM : [FIRST_LINES[document.type] ?? ''],
    );
  });
}

/**
 * The single line of text in a PDF that is not a transfer form, by document type. A type missing
 * from this table still gives a PDF, with an empty line.
 */
const FIRST_LINES: Record<string, string> = {
  GUIDE_TARIFAIRE: 'Tenue de compte : prise en charge par l’entreprise.',
  FICHEFONDSEURO: 'Le capital est garanti à tout moment par l’assureur.',
  CONDITIONS_GENERALES: 'Le contrat est souscrit par l’entreprise au profit de ses salariés.',
  NOTICE: 'L’épargne est versée à la retraite, en rente ou en capital.',
  GUIDE_FUTUR_RETRAITE: 'Demandez votre rente une fois votre retraite de base liquidée.',
  TABLEAU_FRAIS: 'Frais de gestion : 0,60 % par an.',
};

/**
 * The keys serve as document types. An entry added here gives each employer one more form, keeps
 * it out of lists that name no type and has it printed with the BLANK_FORM lines.
 */
const TRANSFER_FORMS = {
  [FormulaireTransfert.INTRA_TC]: 'Demande de regroupement',
  [FormulaireTransfert.PER_PERCOL]: 'Demande de transfert PER',
  [FormulaireTransfert.PEE_PERCO]: 'Demande de transfert PEE ou PERCO',
  [FormulaireTransfert.GROUPE_VOTH]: 'Demande de transfert dans le groupe',
};
const BLANK_FORM = ['Nom et prénom :', 'Organisme d’origine :', 'Numéro de compte :', 'Date et signature :'];

/** What every contract has. */
const OF_CONTRACTS = [
  { type: 'NOTICE', categorie: 'CONTRAT', title: 'Notice' },
  { type: 'CONDITIONS_GENERALES', categorie: 'CONTRAT', title: 'Conditions générales' },
  { type: 'TABLEAU_FRAIS', categorie: 'TARIFS', title: 'Frais' },
];

interface CompanyDocument {
  /**
   * Kept beside the document so that idEnt can be matched; it does not go into the answer.
   */
  company: string;
  document: DocumentContractuel;
}

/** Each contract's papers, the sheet of the guaranteed fund where it is held, each employer's prices and forms. */
function companyDocuments(call: SaverCall): CompanyDocument[] {
  // Derives the file name from the title so that the two agree: "Frais X" gives "Frais X.pdf".
  const document = (titre: string, more: Omit<DocumentContractuel, 'titre' | 'nomFichier'>) => ({
    titre,
    nomFichier: `${titre}.pdf`,
    ...more,
  });
  // Funds belong to the position's part, so this walks positions rather than plans; an empty array
  // makes flatMap skip one.
  const sheets = portfolioOf(call).positions.flatMap(({ part: { plan, funds } }) => {
    if (!plan.contract || !funds.includes('F09')) return [];
    const { id } = plan.contract;
    const sheet = {
      type: 'FICHEFONDSEURO',
      niveauDoc: 'CONTRAT',
      categorie: 'FONDS',
      idDocument: `DOC-${id}`,
      contrats: [id],
    };
    return [{ company: plan.company, document: document('Ostrevane Fonds en euros', sheet) }];
  });
  // A Set compares objects by reference, so positions that share one plan object yield its papers
  // once.
  const plans = new Set(portfolioOf(call).positions.map(({ part }) => part.plan));
  const papers = [...plans].flatMap(({ contract, company, code }) =>
    OF_CONTRACTS.flatMap(({ title, ...kind }) => {
      if (!contract) return [];
      // Contract C-4001 gets DOC-C-4001-NOTICE, DOC-C-4001-CONDITIONS_GENERALES and
      // DOC-C-4001-TABLEAU_FRAIS. The plan's code goes into the title, not into the id.
      const paper = {
        ...kind,
        niveauDoc: 'CONTRAT',
        idDocument: `DOC-${contract.id}-${kind.type}`,
        contrats: [contract.id],
      };
      return { company, document: document(`${title} ${code}`, paper) };
    }),
  );
  const prices = call.saver.employers.map(({ company }) => {
    const list = {
      type: 'GUIDE_TARIFAIRE',
      niveauDoc: 'ENTREPRISE',
      categorie: 'TARIFS',
      idDocument: `DOC-TARIFS-${company}`,
      contrats: [],
    };
    return { company, document: document(`Guide tarifaire ${COMPANIES[company].nomEntreprise}`, list) };
  });
  // The employer is part of the id because each one has the same four forms: two employers give
  // eight entries with distinct ids.
  const forms = call.saver.employers.flatMap(({ company }) =>
    Object.entries(TRANSFER_FORMS).map(([type, title]) => {
      const form = { type, niveauDoc: 'ENTREPRISE', categorie: 'FORMULAIRES', contrats: [] };
      return { company, document: document(title, { ...form, idDocument: `DOC-${type}-${company}` }) };
    }),
  );
  return [...sheets, ...papers, ...prices, ...forms];
}

/** One contract has a guide for those who retire. It is listed only when its type is asked for. */
function retireeGuides(call: SaverCall): CompanyDocument[] {
  // A plan without a contract yields undefined here and so counts as no match.
  if (!portfolioOf(call).positions.some(({ part }) => part.plan.contract?.id === 'C-4001')) return [];
  const document = {
    titre: 'Guide du futur retraité',
    nomFichier: 'Guide du futur retraité.pdf',
    type: 'GUIDE_FUTUR_RETRAITE',
    niveauDoc: 'CONTRAT',
    categorie: 'CONTRAT',
    idDocument: 'DOC-C-4001-GUIDE',
    contrats: ['C-4001'],
  };
  // The employer is fixed, so an idEnt other than E100 filters the guide out even for a holder of
  // the contract.
  return [{ company: 'E100', document }];
}

function certificate(call: SaverCall): Content {
  // Savers never see an "ART39".
  const plans = portfolioOf(call)
    .positions.filter(({ part }) => part.plan.type !== 'ART39')
    .map(position => recordOf(call, position));
  // The lines and the total read the same filtered records, so a plan left out above is missing
  // from both.
  const { prenom, nom } = call.saver.individu;
  return pdf('Attestation de vos avoirs', [
    `${prenom} ${nom}, le ${inWords(call.today, { year: true })}`,
    '',
    ...plans.map(plan => `${plan.libelleDispositif} : ${inEuros(plan.mtBrut)}`),
    '',
    `Total : ${inEuros(total(plans.map(plan => plan.mtBrut)))}`,
  ]);
}
