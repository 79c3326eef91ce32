// Shared by offline.html and unsupported_browser.html. Old browsers read this file too: no recent syntax.

/** What belongs to a deployment: the word that tells an edition's site, and its applications in the two stores. */
var Utils = {
  mobileAndroidUrls: { xiq: '', fyq: '', hux: '', jyx: '', wuz: '' },
  mobileIosUrls: { xiq: '', fyq: '', hux: '', jyx: '', wuz: '' },
};

function getAbsoluteDomainUrl() {
  return window.location ? window.location.protocol + '//' + window.location.host : undefined;
}

/** The bank's own site carries none of the other editions' words. */
function editionOf(address) {
  var words = ['xiq', 'fyq', 'hux', 'jyx'];
  for (var i = 0; i < words.length; i++) {
    if (address.indexOf(words[i]) !== -1) return words[i];
  }
  return 'wuz';
}

function updateLinkByTcc() {
  var address = getAbsoluteDomainUrl();
  if (!address) return;
  var edition = editionOf(address);
  var android = Utils.mobileAndroidUrls[edition];
  var ios = Utils.mobileIosUrls[edition];
  // a link without an address would only reload the page
  document.getElementById('store-links').hidden = edition === 'wuz' || !(android || ios);
  setLink('android-link', android);
  setLink('ios-link', ios);
}

function setLink(id, address) {
  var link = document.getElementById(id);
  link.hidden = !address;
  link.href = address;
}

updateLinkByTcc();
