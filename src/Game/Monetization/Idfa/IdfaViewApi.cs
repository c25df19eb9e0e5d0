namespace Tovlin.Monetization.Idfa;

/// <summary>Shows several explanations one after another in the same screen.</summary>
public sealed class IdfaViewApi
{
    private bool _close;

    public IdfaViewApi(IdfaView view)
    {
        View = view;
        view.MakeUnseen();
        view.Ok.ReBind(HandleOk);
    }

    public IdfaView View { get; }

    /// <summary>Ends when the player has pressed OK and the explanation has faded out.</summary>
    public async Task Show(string title, string info, int iconIndex)
    {
        View.Canvas.SetActive(true);
        (View.Title.Text, View.Info.Text) = (title, info);
        View.InfoIcon.Sprite = View.Icons.ElementAtOrDefault(iconIndex) ?? View.Icons.FirstOrDefault();
        await Flow.NextFrame();
        View.LayoutRoots.ForEach(root => World.Current.Layout.RebuildNow(root.Object));
        await Flow.NextFrame();
        await View.AnimateShow();
        await WaitClose();
        await View.AnimateHide();
    }

    private void HandleOk() => _close = true;

    private Task WaitClose()
    {
        _close = false;
        return Flow.Until(() => _close);
    }
}

public sealed class IdfaBgViewApi
{
    public IdfaBgViewApi(IdfaBgView view)
    {
        View = view;
        view.MakeUnseen();
    }

    public IdfaBgView View { get; }

    /// <summary>Shows the background, which stays until <see cref="Hide"/>.</summary>
    public Task Show(string topText1, string topText2, string bottomText)
    {
        View.Canvas.SetActive(true);
        (View.TopText1.Text, View.TopText2.Text, View.BottomText.Text) = (topText1, topText2, bottomText);
        return View.AnimateShow();
    }

    public Task Hide() => View.AnimateHide();
}
