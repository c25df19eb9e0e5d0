/*
 * Describes functions for the manual as plain data and draws them. A FunctionData appears in its
 * page's list as a signature built from its parts, and clicking that opens a view with a hint on
 * the return value, followed by its parameters. ReturnType steers both the word in the signature
 * and the hint, so a new member needs a look at both switches.
 */
namespace Tarnwick.Inspector.Examples;

/// <summary>The meaning of a function's return value.</summary>
internal enum ReturnType
{
    Void = 0,
    Changes = 1,
    Click = 2,
    State = 3,
    TextToken = 4,
    ChangesTracker = 5,
    /// <summary>
    /// For functions that extend a token and hand it back, shown as "T".
    /// </summary>
    SameReturnType = 6,
}

/// <summary>
/// The name is drawn before the indent begins, so only the description is shifted. An optional
/// parameter "width" is headed "(Optional) width".
/// </summary>
internal sealed record Parameter(string Name, string Description, bool Optional = false) : ITAVI
{
    public void Inspect()
    {
        ((Optional ? "(Optional) " : "") + Name).TaviLabel("Parameter Name", style: tavi.Styles.BaldText).Nl();
        using var indented = tavi.Indent();
        Description.TaviLabel().WriteBig();
    }
}

/// <summary>A function in the manual: its signature in the list, and a page with its parameters and return value.</summary>
internal sealed record FunctionData(
    string FunctionName, ReturnType ReturnType, string About, bool ExtendsTaviLabel = true, params Parameter[] Parameters)
    : ITAVI, IGotReadOnlyName, ITAVI_ListInspect
{
    /// <summary>
    /// Tokens that cast to bool are shown as "bool", the way callers use them. TextToken shares
    /// "void" with Void, and only the hint mentions its token.
    /// </summary>
    private string ReturnWord => ReturnType switch
    {
        ReturnType.Changes or ReturnType.Click or ReturnType.State or ReturnType.ChangesTracker => "bool",
        ReturnType.SameReturnType => "T",
        _ => "void",
    };

    /// <summary>
    /// Inserts the function's name and the token types by nameof, so renaming a type also updates
    /// the text. Void has no case of its own and gives "Undocumented Void".
    /// </summary>
    private string Hint => ReturnType switch
    {
        ReturnType.Changes => TwGeneral.F(
            "Returns {0} which can be cast to bool. True if user modified the value {1}.", nameof(ChangesToken), FunctionName),
        ReturnType.Click => TwGeneral.F(
            "Returns {0} which can be cast to bool. True if user clicked on the {1}.", nameof(ChangesToken), FunctionName),
        ReturnType.State => TwGeneral.F(
            "Returns {0} which can be cast to bool. True every time if {1} is being entered or folded out.",
            nameof(StateToken), FunctionName),
        ReturnType.TextToken =>
            "Text token is returned by write functions. Main purpouse is to allow writing .nl() extension at the end of the text.",
        ReturnType.ChangesTracker => TwGeneral.F(
            "Returns {0} which casts to True if any changes were made between the moment it was Started to the moment of the case.",
            nameof(ChangesTracker)),
        ReturnType.SameReturnType => TwGeneral.F(
            "{0} can work as an extension on top of {1}, {2} and {3}. Will return the same type and value as extended.",
            FunctionName, nameof(ChangesToken), nameof(StateToken), nameof(TextToken)),
        _ => TwGeneral.F("Undocumented {0}", ReturnType),
    };

    /// <summary>
    /// Builds the signature from names only, without parameter types. A Click function "Press" with
    /// the parameter "width" becomes "bool Press(this TaviLabel label, width);", or "bool
    /// Press(width);" if it doesn't extend a label.
    /// </summary>
    public string GetReadOnlyName()
    {
        var names = Parameters.Select(parameter => parameter.Name);
        return TwGeneral.F(
            "{0} {1}({2});", ReturnWord, FunctionName, string.Join(", ", ExtendsTaviLabel ? names.Prepend("this TaviLabel label") : names));
    }

    public void InspectInList(ref int edited, int index)
    {
        // Most signatures are too long for their row, so the tooltip shows the whole text.
        var signature = GetReadOnlyName();
        // The single | evaluates both sides, so the signature is still drawn in the pass in which
        // the icon is clicked. With || it would be skipped.
        if (Icon.Enter.Click() | signature.TaviLabel(signature).ClickText(18))
            edited = index;
    }

    /// <summary>
    /// Without parameters, the hint is all that is drawn.
    /// </summary>
    public void Inspect()
    {
        Hint.TaviLabel().WriteHint().Nl();
        foreach (var parameter in Parameters)
            parameter.Nested_Inspect().Nl();
    }
}
