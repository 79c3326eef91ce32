/** The articles that the communications of the home page lead to, by file name: title, then lines. */
export const ARTICLES: Readonly<Record<string, readonly [string, ...string[]]>> = {
  'retraite-fr': [
    'Préparer sa retraite pas à pas',
    '1. Demandez votre relevé de carrière, et faites corriger ce qui y manque.',
    '2. Versez un peu chaque mois : votre entreprise complète souvent vos versements.',
    '3. Vérifiez que l’horizon de votre gestion pilotée est bien l’année de votre départ.',
  ],
  'retraite-en': [
    'Preparing for retirement, step by step',
    '1. Ask for your career statement, and have any gaps in it corrected.',
    '2. Pay in a little each month: your company often tops up your payments.',
    '3. Check that the horizon of your managed part is the year in which you will retire.',
  ],
  'climat-fr': [
    'Vos fonds et le climat',
    'Un fonds achète des actions et des obligations : votre épargne finance ces entreprises.',
    'Certains fonds les choisissent aussi d’après leurs émissions et leurs engagements.',
    'La fiche de chaque fonds dit ce qu’il retient, et le risque que vous prenez.',
  ],
  'climat-en': [
    'Your funds and the climate',
    'A fund buys shares and bonds: your savings finance those companies.',
    'Some funds also choose them by their emissions and their commitments.',
    'The sheet of each fund says what it selects, and the risk that you take.',
  ],
  'cinq-ans-fr': [
    'Cinq ans, et après ?',
    'Après cinq ans, les sommes de votre plan d’épargne deviennent disponibles.',
    'Vous pouvez les retirer, en tout ou en partie, ou les laisser placées sans limite de durée.',
    'L’échéancier de votre espace donne la date de chaque somme.',
  ],
  'cinq-ans-en': [
    'Five years, and then?',
    'After five years, the money in your savings plan becomes available.',
    'You can withdraw all or part of it, or leave it invested for as long as you like.',
    'The schedule in your account gives the date of each amount.',
  ],
};
