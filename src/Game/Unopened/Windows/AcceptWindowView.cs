/*
 * Asks a question and runs the action that belongs to the pressed button. Setup writes the texts
 * and binds both buttons to Answer, which runs the chosen action and then closes the window. Both
 * actions come with the view data, and either can be null; its button then only closes the window.
 */
using System.Collections;

namespace Tovlin.Unopened.Windows;

/// <summary>
/// A question with the answers yes and no. It has no service; the caller passes the texts and the actions with the view data.
/// </summary>
public sealed class AcceptWindowView : TypedViewWithCloseButton
{
    [Wired]
    private Button _submitButton = null!;

    [Wired]
    private Button _cancelButton = null!;

    [Wired]
    private Label _titleTxt = null!;

    [Wired]
    private Label _descriptionTxt = null!;

    public override ViewType Type => TovlinViewType.AcceptWindowView;

    public override IEnumerator Setup(ViewData data)
    {
        yield return base.Setup(data);
        // Null or data of another type gives a placeholder question without actions, so the window
        // can still be closed with either button.
        var question = data as AcceptWindowViewData ?? new("No Data", "Window was called with no data", null, null);
        _titleTxt.Text = question.Title;
        _descriptionTxt.Text = question.Desc;
        Object.SetActive(true);
        ReBindClick(_submitButton, () => Answer(question.OnConfirmAction));
        ReBindClick(_cancelButton, () => Answer(question.OnCancelAction));
    }

    private void Answer(Action? action)
    {
        action?.Invoke();
        CloseView();
    }
}

public sealed class AcceptWindowViewData(string title, string desc, Action? onConfirmAction, Action? onCancelAction) : ViewData
{
    public string Title { get; } = title;

    public string Desc { get; } = desc;

    public Action? OnConfirmAction { get; } = onConfirmAction;

    public Action? OnCancelAction { get; } = onCancelAction;
}
