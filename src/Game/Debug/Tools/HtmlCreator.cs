/*
 * Appends HTML fragments to one buffer in the order of the calls and returns itself so that calls
 * can be chained. Nothing checks the nesting: the caller must close each table, head and row it
 * opens, in the right order. GetHtmlText wraps the buffer in a full page and leaves it unchanged,
 * so more can be added afterwards.
 */
using System.Net;
using System.Text;

namespace Game.UI2;

/// <summary>Builds a self-contained HTML page with tables.</summary>
public sealed class HtmlCreator
{
    private const string Style =
        "body{font-family:sans-serif;margin:2em}table{border-collapse:collapse;margin-bottom:2em}"
        + "th,td{padding:.5em 1.5em;border-bottom:1px solid #ddd;text-align:left}thead{background:#333;color:#fff}";

    private readonly StringBuilder bodyText = new();

    public HtmlCreator AddTable() => AddBody("<table class='table'>");

    public HtmlCreator CloseTable() => AddBody("</table>");

    public HtmlCreator AddTableHead() => AddBody("<thead class='thead-dark'><tr>");

    public HtmlCreator CloseTableHead() => AddBody("</tr></thead>");

    /// <summary>
    /// Each row gets a body section of its own, which HTML allows within one table.
    /// </summary>
    public HtmlCreator AddTableBody() => AddBody("<tbody><tr>");

    public HtmlCreator CloseTableBody() => AddBody("</tr></tbody>");

    public HtmlCreator AddTableHeadField(string text) =>
        AddBody($"<th scope ='col'>{WebUtility.HtmlEncode(text)}</th>");

    public HtmlCreator AddTableBodyField(string text) => AddBody($"<td>{WebUtility.HtmlEncode(text)}</td>");

    public string GetHtmlText() =>
        "<!doctype html><html lang='en'><head><meta charset='utf-8'>"
        + "<meta name='viewport' content='width=device-width, initial-scale=1, shrink-to-fit=no'>"
        + $"<style>{Style}</style><title>Debug Chests</title></head><body>{bodyText}</body></html>";

    /// <summary>
    /// Adds markup as it is, so callers encode variable text before passing it in.
    /// </summary>
    private HtmlCreator AddBody(string text)
    {
        bodyText.Append(text);
        return this;
    }
}
