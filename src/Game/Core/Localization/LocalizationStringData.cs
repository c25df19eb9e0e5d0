/*
 * Holds one text in all languages, with a field for each, and GetString picks the field by the
 * language's code. The codes and field names differ in places, so the switch is what ties them
 * together.
 */
namespace Tovlin.Core.Localization;

/// <summary>A row of the text table: a key, and its text in every language.</summary>
public sealed class LocalizationStringData : IId
{
    public string id = "";
    /// <summary>
    /// Also the answer for a code that has no case in GetString. An empty translation in another
    /// field is returned as it is, not replaced by this one.
    /// </summary>
    public string en = "";
    public string ru = "";
    public string es = "";
    public string es_mx = "";
    public string de = "";
    public string fr = "";
    public string hi = "";
    public string fil = "";
    public string pt = "";
    public string pt_BR = "";
    public string it = "";
    public string nl = "";
    public string ja = "";
    public string ko = "";
    public string pl = "";
    public string tr = "";
    public string uk = "";
    /// <summary>
    /// Read for "zh-Hans", and the next field for "zh-Hant".
    /// </summary>
    public string ch_sim = "";
    public string ch_trad = "";

    /// <summary>
    /// Passes through to the public field, so both always give the same key.
    /// </summary>
    string IId.ID
    {
        get => id;
        set => id = value;
    }

    /// <summary>The text in this language; empty if it isn't translated yet.</summary>
    public string GetString(Language language) => language.Code switch
    {
        "ru" => ru,
        "es" => es,
        "es-MX" => es_mx,
        "de" => de,
        "fr" => fr,
        "hi" => hi,
        "fil" => fil,
        "pt" => pt,
        "pt-BR" => pt_BR,
        "it" => it,
        "nl" => nl,
        "ja" => ja,
        "ko" => ko,
        "pl" => pl,
        "tr" => tr,
        "uk" => uk,
        "zh-Hans" => ch_sim,
        "zh-Hant" => ch_trad,
        _ => en,
    };
}
