using System.Collections;

namespace Tovlin.Unopened.Windows;

/// <summary>Tells of a mishap: a title, a text and one button.</summary>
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

    /// <summary>Both buttons lead here.</summary>
    public override void CloseView()
    {
        base.CloseView();
        (ViewData as AlertWindowData)?.OnCloseAction?.Invoke();
    }
}

public sealed class AlertWindowData(string desc, string titleText = "", Action? onCloseAction = null) : ViewData
{
    public string Desc = desc;

    /// <summary>Without one the window says that something has failed.</summary>
    public string TitleText = titleText;

    public Action? OnCloseAction = onCloseAction;

    public AlertWindowData(string desc, Action? onCloseAction)
        : this(desc, "", onCloseAction)
    {
    }

    public override bool AffectedByDelayToken { get; set; } = true;
}
