using System.Collections;

namespace Tovlin.Unopened.Windows;

/// <summary>Shows an error message with a title and one button.</summary>
public sealed class AlertWindowView : TypedViewWithCloseButton
{
    private const int LongestText = 700;

    [Wired]
    private Label _titleText = null!;

    [Wired]
    private Label _descText = null!;

    [Wired]
    private Button _okButton = null!;

    public override ViewType Type => TovlinViewType.AlertWindowView;

    public override IEnumerator Setup(ViewData data)
    {
        yield return base.Setup(data);
        if (data is not AlertWindowData alert)
            yield break;
        _descText.Text = alert.Desc.Length > LongestText ? alert.Desc[..(LongestText - 1)] : alert.Desc;
        _titleText.Text = alert.TitleText.IsNullOrEmpty() ? Text("ui.fail") : alert.TitleText;
        _okButton.ReBind(CloseView);
    }

    /// <summary>Closes the window. Both buttons call this.</summary>
    public override void CloseView()
    {
        base.CloseView();
        (ViewData as AlertWindowData)?.OnCloseAction?.Invoke();
    }
}

public sealed class AlertWindowData(string desc, string titleText = "", Action? onCloseAction = null) : ViewData
{
    public string Desc = desc;

    /// <summary>The title. If empty, the window uses a general one for errors.</summary>
    public string TitleText = titleText;

    public Action? OnCloseAction = onCloseAction;

    public AlertWindowData(string desc, Action? onCloseAction)
        : this(desc, "", onCloseAction)
    {
    }

    public override bool AffectedByDelayToken { get; set; } = true;
}
