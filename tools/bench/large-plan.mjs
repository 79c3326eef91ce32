/** How the back end's answers change for a saver with a large plan, by path. */
export const LARGE_PLAN = {
  '/api/individu/dispositifs': manyFunds,
  '/api/individu/historiquePositions': longHistory,
};

/** A plan that holds 200 funds. */
function manyFunds(answer) {
  const [plan, ...others] = answer.listPositionsSalarieDispositifsDto.filter(
    part => part.codeDispositifMetier === 'PEG',
  );
  for (const part of others) part.positionsSalarieFondsDto = [];
  const [fund] = plan.positionsSalarieFondsDto;
  plan.positionsSalarieFondsDto = Array.from({ length: 200 }, (_, place) => ({
    ...fund,
    idFonds: `B${place}`,
    libelleFonds: `Fonds ${place}`,
    SRRI: String(1 + (place % 7)),
    mtBrut: 1 + ((place * 37) % 200),
  }));
  return answer;
}

/** Ten years, week by week. */
function longHistory(answer) {
  const weeks = Array.from({ length: 520 }, (_, place) => ({
    date: new Date(Date.now() - (519 - place) * 7 * 24 * 3600 * 1000).toISOString().slice(0, 10),
    montant: 1000 + 10 * place + 500 * Math.sin(place / 9),
  }));
  return { ...answer, listegrapheHistoriqueMvDetailDto: weeks };
}
