using System.Numerics;

namespace Tovlin.Screens.Main;

/// <content>Small effects in the room: income of businesses with a manager, and the partner's mood.</content>
public sealed partial class MainScreenService
{
    private const float SqueezeTime = 0.15f;
    private const float RiseTime = 0.8f;

    private readonly List<double> _businessIncomes = [];
    private ComponentPool<BusinessIncomeView> _moneyPool = null!;

    /// <summary>Adds income to the next animation. The money itself has been paid already.</summary>
    public void PlayBusinessIncomeAnimation(double income) => _businessIncomes.Add(income);

    /// <summary>
    /// Runs once a second and shows the collected income. If another page is open, that income is dropped without an animation.
    /// </summary>
    public void CheckBusinessIncome()
    {
        if (_businessIncomes.Count == 0)
            return;
        var sum = _businessIncomes.Sum();
        _businessIncomes.Clear();
        if (IsShowing && View is { } view)
            PlayBusinessIncomeAnimationInner(view, sum);
    }

    /// <summary>Shows an emoji that rises from the partner.</summary>
    public void ShowRelationEmoji(Emotion emotion)
    {
        var key = emotion switch
        {
            Emotion.Sad => "Emoji_cry",
            Emotion.Neutral => "Emoji_not_smiling",
            Emotion.Happy => "Emoji_smile",
            _ => "",
        };
        if (key.Length > 0)
            ShowEmojiFx(key).Forget("the partner's mood");
    }

    private async Task ShowEmojiFx(string key)
    {
        var sprite = await World.Current.Assets.Load<Sprite>(PictureKeys.AddressOf(key)).Task;
        if (View is { } view)
            _api.Services.FxService.EmojiFx(sprite, view.RelationEmotion.Position, view.RelationEmotion, null);
    }

    private void PlayBusinessIncomeAnimationInner(MainScreenView view, double amount) =>
        view.BusinessIcon.Placement.ScaleY(0.9f, SqueezeTime).ThereAndBack().OnComplete(() =>
        {
            view.BusinessIcon.Placement.LocalScale = Vector3.One;
            RaiseBanknote(view, amount);
        });

    private void RaiseBanknote(MainScreenView view, double amount)
    {
        var note = _moneyPool.Get();
        note.Text.Text = $"+<sprite name=Money>{amount.ToReadableString()}";
        note.Placement.Position = view.BusinessIncomeOriginal.Position;
        note.Text.FadeTo(1, 0.1f);
        note.Placement.MoveWorldTo(view.BusinessIncomeTarget.Position, RiseTime).OnComplete(() => _moneyPool.Release(note));
    }

    private void InitPool() => _moneyPool = new(CreateBanknote, (_, note) => GetBanknote(note), ReleaseBanknote);

    private BusinessIncomeView CreateBanknote() => World.Current.Views.Copy(View!.BusinessIncomeTemplate, View.Object);

    private static void GetBanknote(BusinessIncomeView note)
    {
        // It may still be fading out from its last flight.
        note.Text.StopAnimations();
        note.Text.Alpha = 0;
        (note.Placement.LocalScale, note.Placement.LocalRotation) = (Vector3.One, Vector3.Zero);
        note.Object.MoveLast();
        note.Object.SetActive(true);
    }

    private static void ReleaseBanknote(BusinessIncomeView note) =>
        note.Text.FadeTo(0, 0.1f).OnComplete(() => note.Object.SetActive(false));
}
