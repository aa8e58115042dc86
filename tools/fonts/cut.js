// Reduces each font from the packages to Latin and the letters in the texts of its languages, and writes it to out/fonts.
const fs = require('fs')
const path = require('path')
const cut = require('subset-font')

const packages = path.join(__dirname, 'node_modules/@expo-google-fonts')
const content = path.join(__dirname, '../../content')
const out = path.join(__dirname, '../../out/fonts')
const weights = ['500Medium', '600SemiBold', '700Bold']

// The printable characters of ASCII, and some signs.
const latin = String.fromCharCode(...Array.from({ length: 95 }, (_, i) => 32 + i)) + '\u00a0·×–—’“”…'

// The family of each language's font: "NotoSansJP" for "ja".
const families = JSON.parse(fs.readFileSync(path.join(content, 'fonts/languages.json'), 'utf8'))

/** Returns the paths of a package's fonts, one for each weight, such as "500Medium/NotoSansJP_500Medium.ttf". */
function fontsOf(name) {
  const folder = path.join(packages, name)
  return weights.map(weight => path.join(folder, weight, fs.readdirSync(path.join(folder, weight)).find(file => file.endsWith('.ttf'))))
}

/** Returns all texts in the languages that use this family. */
function textsIn(family) {
  const files = Object.keys(families).filter(language => families[language] === family).map(language => path.join(content, `texts/${language}.json`))
  return files.filter(fs.existsSync).map(file => Object.values(JSON.parse(fs.readFileSync(file, 'utf8'))).join('')).join('')
}

async function main() {
  fs.mkdirSync(out, { recursive: true })
  for (const name of fs.readdirSync(packages)) {
    for (const font of fontsOf(name)) {
      const family = path.basename(font).split('_')[0]
      const letters = latin + textsIn(family)
      fs.writeFileSync(path.join(out, path.basename(font)), await cut(fs.readFileSync(font), letters, { targetFormat: 'sfnt' }))
    }
    fs.copyFileSync(path.join(packages, name, 'LICENSE_FONT'), path.join(content, `fonts/${name}-LICENSE.txt`))
  }
}

main()
