/*
 * Opens a list of lines and lets the caller await the player's choice. Show opens the window and
 * waits, while OnBeforeAppear resets the state and binds the buttons and cells. A tap stores the
 * index in _result and sends it through _updated, on which each cell redraws its mark. The state
 * is in fields, so one service handles one choice at a time.
 */
using R3;

namespace Tovlin.Relations.Windows;

/// <summary>The window in which the player chooses one of several lines.</summary>
public sealed class ChooseOptionScreenService(Context context, GameApi api, UiService ui) : BaseScreenService(context, api, ui)
{
    private const int Nothing = -1;

    private readonly Subject<int> _updated = new();

    private ChooseOptionWindowView? _view;
    /// <summary>
    /// Also true when OnBeforeAppear gets an unexpected view or unexpected data, so that Show stops
    /// waiting and returns -1.
    /// </summary>
    private bool _closed;
    private int _result = Nothing;

    public override ViewType ViewType => TovlinViewType.ChooseOptionWindowView;

    /// <summary>
    /// Returns the index of the line that the player tapped last, whichever button closes the window; -1 if he tapped none.
    /// </summary>
    public async Task<int> Show(ChooseOptionWindowView.Data data)
    {
        _result = Nothing;
        await ShowAsyncInner(data);
        await Flow.Until(() => _closed || !_view.Exists());
        // A view that vanished without a button being pressed gives -1, even if a line was tapped
        // before.
        var result = _closed ? _result : Nothing;
        await HideAsync();
        return result;
    }

    protected override Task OnBeforeAppear(TypedView view, ViewData viewData)
    {
        _view = view as ChooseOptionWindowView;
        (_result, _closed) = (Nothing, true);
        if (_view is null || viewData is not ChooseOptionWindowView.Data data)
            return Task.CompletedTask;
        _closed = false;
        _view.CloseButton.Object.SetActive(data.HaveCloseButton);
        _view.CloseButton.ReBind(() => _closed = true);
        _view.Apply.ReBind(() => _closed = true);
        _view.GridView.Bind<string, ChooseOptionView>(data.ListData, (text, cell) => Fill(text, cell, data));
        return Task.CompletedTask;
    }

    private void Fill(string text, ChooseOptionView cell, ChooseOptionWindowView.Data data)
    {
        cell.Text.Text = text;
        cell.Index = data.ListData.IndexOf(text);
        cell.Active.SetActive(cell.Index == data.DefaultIndex);
        cell.Button.ReBind(() => _updated.OnNext(_result = cell.Index));
        cell.Subscribe(_updated, index => cell.Active.SetActive(index == cell.Index));
    }
}
