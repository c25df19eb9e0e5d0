using System.Numerics;

namespace Tovlin.Effects;

/// <summary>
/// Rewards that fly to their counter. What flies belongs to the player already and is handed over when it arrives; while there
/// is nothing to be seen, at once.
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

    /// <summary>Where effects play; none while the main screen isn't there to receive them.</summary>
    private SceneObject? Stage =>
        TopBar is { Object.IsActive: true } && _dynamic.UI.FxContent is { Object: { IsActive: true } stage } ? stage : null;

    public void MoneyFx(double value, Action? cbAddResources, Vector3 from) =>
        FlyToCounter(MoneyFxPool, value, from, Main.MoneyPosition, cbAddResources);

    /// <summary>
    /// More than money: the first that somebody has earned himself. It was paid day by day, so it is only told: money that flies to the
    /// counter would promise more.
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
        FlyToCounter(HealthFxPool, health, from, TopBar?.Health.Icon.Placement, cbAddResources, DrawFew());

    public void JoyFx(int joy, Action? cbAddResources) =>
        FlyToCounter(JoyFxPool, joy, Vector3.Zero, TopBar?.Joy.Icon.Placement, cbAddResources, DrawFew());

    /// <summary>As many stars fly to the goal; the last callback comes with each of them. Nothing in play lets them fly.</summary>
    public void StarFx(int stars, Vector3 from, Action? cbAddResources, Action? onOnePartComplete) =>
        StarFx(stars, from, _dynamic.Goal.StarIconPosition, cbAddResources, onOnePartComplete);

    public void StarFx(int stars, Vector3 from, Vector3 to, Action? cbAddResources, Action? onOnePartComplete) =>
        Fly(StarFxPool, stars, from, to, cbAddResources, onOnePartComplete, stars);

    /// <summary>
    /// Hearts of a relation. Mind the order of the callbacks: first the one for each heart. Nothing in play lets them fly.
    /// </summary>
    public void RelationLevelFx(int count, Vector3 from, Vector3 to, Action? onOnePartComplete, Action? cbAddResources) =>
        Fly(RelationLevelFxPool, count, from, to, cbAddResources, onOnePartComplete, count);

    /// <summary>One chip flies into a wallet, whatever its kind and their number. Ends when it is in. Nothing in play shows it.</summary>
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

    private static int DrawFew() => World.Current.Tweens.Chance.Next(4, 7);

    private void FlyToCounter(
        FxPool<RewardFlyWithTextFx> pool, double value, Vector3 from, Placement? counter, Action? reward, int? count = null) =>
        Fly(pool, value, from, counter?.Position, reward, () => Land(counter!), count);

    /// <param name="pool">The kind of effect.</param>
    /// <param name="value">The amount that is told.</param>
    /// <param name="from">World position.</param>
    /// <param name="to">World position; without one nothing flies.</param>
    /// <param name="reward">What it brings.</param>
    /// <param name="onEach">One picture has arrived.</param>
    /// <param name="count">Pictures that fly; null leaves it to the template.</param>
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

    /// <summary>Nothing that is on its way is lost with a game or a life that ends meanwhile.</summary>
    private Action? Expect(Action? reward) => reward is null ? null : api.Deliveries.Expect(reward);

    private void Land(Placement counter)
    {
        PlayProgressSound();
        counter.PunchScale(0.28f, 0.2f, vibrato: 1);
    }

    private void PlayProgressSound() => api.PlaySound("Process", 0.6f);
}
