/*
 * Works in two layers: the HtmlTag methods fill a fixed format through F and return a string, and
 * the Append methods add such a string to a builder and return that builder, so that calls can be
 * chained. Names, values and content reach F as arguments, so braces in them stay plain text.
 * Content is inserted as it is, which lets one wrapped text be nested in another.
 */
using System.Text;

namespace Tarnwick.Foundation.General;

// Creates tags for the texts of labels. An empty content gives an empty text, without tags.
public static partial class TwGeneral
{
    public static string HtmlTag(string tag) => F("<{0}>", tag);

    public static string HtmlTag(string tag, string value) => F("<{0}={1}>", tag, value);

    public static string HtmlTagWrap(string tag, string? content) => IsNullOrEmpty(content) ? "" : F("<{0}>{1}</{0}>", tag, content);

    /// <summary>
    /// The value appears only in the opening tag; the closing tag repeats just the name.
    /// </summary>
    public static string HtmlTagWrap(string tag, string value, string? content) =>
        IsNullOrEmpty(content) ? "" : F("<{0}={1}>{2}</{0}>", tag, value, content);

    public static string HtmlTagWrap(string? content, Color color) => HtmlTagWrap("color", color.ToHex(), content);

    /// <summary>Returns a tag that sets the opacity, from 0 to 1, of all text up to the next such tag.</summary>
    public static string HtmlTagAlpha(float alpha01) => HtmlTag("alpha", $"#{(int)(Math.Clamp(alpha01, 0, 1) * 255):X2}");

    /// <summary>
    /// The second tag sets the opacity to 1 and doesn't restore an earlier one, so text after it is
    /// opaque even within a faded part. Both tags are written even if the content is empty.
    /// </summary>
    public static string HtmlTagWrapAlpha(string? content, float alpha01) => HtmlTagAlpha(alpha01) + content + HtmlTagAlpha(1);

    public static StringBuilder AppendHtmlTag(StringBuilder bld, string tag) => bld.Append(HtmlTag(tag));

    public static StringBuilder AppendHtmlTag(StringBuilder bld, string tag, string value) => bld.Append(HtmlTag(tag, value));

    public static StringBuilder AppendHtmlText(StringBuilder bld, string tag, string? content) => bld.Append(HtmlTagWrap(tag, content));

    public static StringBuilder AppendHtmlText(StringBuilder bld, string tag, string value, string? content) =>
        bld.Append(HtmlTagWrap(tag, value, content));

    public static StringBuilder AppendHtmlAlpha(StringBuilder bld, string? content, float alpha) =>
        bld.Append(HtmlTagWrapAlpha(content, alpha));

    public static StringBuilder AppendHtmlBold(StringBuilder bld, string? content) => AppendHtmlText(bld, "b", content);

    public static StringBuilder AppendHtmlItalics(StringBuilder bld, string? content) => AppendHtmlText(bld, "i", content);

    public static StringBuilder AppendHtml(StringBuilder bld, string? content, Color col) => bld.Append(HtmlTagWrap(content, col));

    public static StringBuilder AppendHtmlLink(StringBuilder bld, string? content) => AppendHtmlText(bld, "link", "dummy", content);

    /// <summary>
    /// The colour is applied inside the link. Empty content makes the coloured text empty, so the
    /// link is left out too.
    /// </summary>
    public static StringBuilder AppendHtmlLink(StringBuilder bld, string? content, Color col) =>
        AppendHtmlLink(bld, HtmlTagWrap(content, col));
}
