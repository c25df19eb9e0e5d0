using System.Numerics;

namespace Tovlin.Effects;

/// <summary>
/// Lets rewards fly to their counters. The player owns a reward from the start, but it is added when it arrives. If the effect can't be
/// shown, it is added at once.
/// </summary>
public sealed partial class FxService(Context context, GameApi api) : IService
{
    internal readonly FxPool<RewardFlyWithTextFx> MoneyFxPool = new("RewardMoneyFx");
    internal readonly FxPool<RewardFlyWithTextFx> FirstSalaryFxPool = new("FirstSalaryFx");
    internal readonly FxPool<RewardFlyWithTextFx> TicketsFxPool = new("TicketsFx");
    internal readonly FxPool<RewardFlyWithTextFx> HealthFxPool = new("HealthFx");
    internal readonly FxPool<RewardFlyWithTextFx> JoyFxPool = new("JoyFx");
    internal readonly FxPool<RewardFlyWithTextFx> EnergyFxPool = new("EnergyFx");
    internal readonly FxPool<RewardFlyWithTextFx> StarFxPool = new("StarFx");
    internal readonly FxPool<RewardFlyWithTextFx> RelationLevelFxPool = new("RelationLevelFx");

    private readonly DynamicData _dynamic = context.DynamicData;

    private MainScreenContainer.Dynamic Main => _dynamic.MainScreen;

    private TopBarView? TopBar => Main.TopBarView.OrNull();

    /// <summary>The parent of all effects. Null while the main screen isn't visible, so that nothing could be seen.</summary>
    private SceneObject? Stage =>
        TopBar is { Object.IsActive: true } && _dynamic.UI.FxContent is { Object: { IsActive: true } stage } ? stage : null;

    public void MoneyFx(double value, Action? cbAddResources, Vector3 from) =>
        FlyToCounter(MoneyFxPool, value, from, Main.MoneyPosition, cbAddResources);

    /// <summary>
    /// Shows the amount of the hero's first salary as a text. No money flies to the counter, because the salary is paid day by day.
    /// </summary>
    public void FirstSalaryFx(double salary, Vector3 from)
    {
        if (Stage is not { } stage)
            return;
        var fx = FirstSalaryFxPool.Spawn(stage);
        var words = Text("main_screen.first_pay", salary.ToReadableString());
        fx.FlyOneStep(words, from, from, () => FirstSalaryFxPool.Release(fx), null, null);
    }

    public void TicketsFx(double value, Action? cbAddResources, Vector3 from) =>
        FlyToCounter(TicketsFxPool, value, from, Main.TicketsPosition, cbAddResources);

    public void HealthFx(int health, Action? cbAddResources) => HealthFx(health, Vector3.Zero, cbAddResources);

    public void HealthFx(int health, Vector3 from, Action? cbAddResources) =>
        FlyToCounter(HealthFxPool, health, from, TopBar?.Health.Icon.Placement, cbAddResources, RandomPictureCount());

    public void JoyFx(int joy, Action? cbAddResources) =>
        FlyToCounter(JoyFxPool, joy, Vector3.Zero, TopBar?.Joy.Icon.Placement, cbAddResources, RandomPictureCount());

    /// <summary>Lets this many stars fly to the goal. The last callback runs once for each star. The game doesn't use it.</summary>
    public void StarFx(int stars, Vector3 from, Action? cbAddResources, Action? onOnePartComplete) =>
        StarFx(stars, from, _dynamic.Goal.StarIconPosition, cbAddResources, onOnePartComplete);

    public void StarFx(int stars, Vector3 from, Vector3 to, Action? cbAddResources, Action? onOnePartComplete) =>
        Fly(StarFxPool, stars, from, to, cbAddResources, onOnePartComplete, stars);

    /// <summary>
    /// Lets the hearts of a relation fly. The callback for each heart comes before that for the reward. The game doesn't use it.
    /// </summary>
    public void RelationLevelFx(int count, Vector3 from, Vector3 to, Action? onOnePartComplete, Action? cbAddResources) =>
        Fly(RelationLevelFxPool, count, from, to, cbAddResources, onOnePartComplete, count);

    /// <summary>
    /// Lets one chip fly into a wallet, whatever the rarity and count. Ends when it has arrived. The game doesn't use it.
    /// </summary>
    public async Task ChipsFx(int rarity, int count, Action? cbAddResources)
    {
        if (Stage is not { } stage)
        {
            cbAddResources?.Invoke();
            return;
        }

        var deliver = Expect(cbAddResources);
        var fx = World.Current.Views.Create("unopened/effects/RewardChipsFx", stage);
        await fx.Get<RewardChipsFx>()!.Fly(rarity, count, () =>
        {
            fx.Destroy();
            deliver?.Invoke();
        });
    }

    private static int RandomPictureCount() => World.Current.Tweens.Chance.Next(4, 7);

    private void FlyToCounter(
        FxPool<RewardFlyWithTextFx> pool, double value, Vector3 from, Placement? counter, Action? reward, int? count = null) =>
        Fly(pool, value, from, counter?.Position, reward, () => OnPictureLanded(counter!), count);

    /// <param name="pool">The kind of effect.</param>
    /// <param name="value">The amount, shown as a text.</param>
    /// <param name="from">World position.</param>
    /// <param name="to">World position. If it is null, nothing flies and the reward is added at once.</param>
    /// <param name="reward">Adds the reward.</param>
    /// <param name="onEach">Runs for each picture that arrives.</param>
    /// <param name="count">How many pictures fly. If it is null, the template decides.</param>
    private void Fly(
        FxPool<RewardFlyWithTextFx> pool, double value, Vector3 from, Vector3? to, Action? reward, Action? onEach, int? count)
    {
        if (Stage is not { } stage || to is not { } target)
        {
            reward?.Invoke();
            return;
        }

        var fx = pool.Spawn(stage);
        if (count is { } exactly)
            fx.Min = fx.Max = exactly;
        fx.Fly(value, from, target, () => pool.Release(fx), Expect(reward), onEach);
    }

    /// <summary>Registers a reward that is on its way. It is added even if the game or the life ends before the effect does.</summary>
    private Action? Expect(Action? reward) => reward is null ? null : api.Deliveries.Expect(reward);

    private void OnPictureLanded(Placement counter)
    {
        PlayProgressSound();
        counter.PunchScale(0.28f, 0.2f, vibrato: 1);
    }

    private void PlayProgressSound() => api.PlaySound("Process", 0.6f);
}
