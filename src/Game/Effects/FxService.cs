using System.Numerics;

namespace Tovlin.Effects;

/// <summary>
/// Rewards that fly to their counter. What flies belongs to the player already and is handed over when it arrives; while there
/// is nothing to be seen, at once.
/// </summary>
public sealed partial class FxService(Context context, GameApi api) : IService
{
    private readonly FxPool<RewardFlyWithTextFx> _moneyFxPool = new("RewardMoneyFx");
    private readonly FxPool<RewardFlyWithTextFx> _firstSalaryFxPool = new("FirstSalaryFx");
    private readonly FxPool<RewardFlyWithTextFx> _ticketsFxPool = new("TicketsFx");
    private readonly FxPool<RewardFlyWithTextFx> _healthFxPool = new("HealthFx");
    private readonly FxPool<RewardFlyWithTextFx> _joyFxPool = new("JoyFx");
    private readonly FxPool<RewardFlyWithTextFx> _starFxPool = new("StarFx");
    private readonly FxPool<RewardFlyWithTextFx> _relationLevelFxPool = new("RelationLevelFx");

    private readonly DynamicData _dynamic = context.DynamicData;

    private MainScreenContainer.Dynamic Main => _dynamic.MainScreen;

    private TopBarView? TopBar => Main.TopBarView.OrNull();

    /// <summary>Where effects play; none while the main screen isn't there to receive them.</summary>
    private SceneObject? Stage =>
        TopBar is { Object.IsActive: true } && _dynamic.UI.FxContent is { Object: { IsActive: true } stage } ? stage : null;

    public void MoneyFx(double value, Action? cbAddResources, Vector3 from) =>
        FlyToCounter(_moneyFxPool, value, from, Main.MoneyPosition, cbAddResources);

    /// <summary>More than money: the first that somebody has earned himself. It has been paid day by day.</summary>
    public void FirstSalaryFx(double salary, Vector3 from) =>
        FlyToCounter(_firstSalaryFxPool, salary, from, Main.MoneyPosition, null);

    public void TicketsFx(double value, Action? cbAddResources, Vector3 from) =>
        FlyToCounter(_ticketsFxPool, value, from, Main.TicketsPosition, cbAddResources);

    public void HealthFx(int health, Action? cbAddResources) => HealthFx(health, Vector3.Zero, cbAddResources);

    public void HealthFx(int health, Vector3 from, Action? cbAddResources) =>
        FlyToCounter(_healthFxPool, health, from, TopBar?.Health.Icon.Placement, cbAddResources, DrawFew());

    public void JoyFx(int joy, Action? cbAddResources) =>
        FlyToCounter(_joyFxPool, joy, Vector3.Zero, TopBar?.Joy.Icon.Placement, cbAddResources, DrawFew());

    /// <summary>As many stars fly to the goal; the last callback comes with each of them.</summary>
    public void StarFx(int stars, Vector3 from, Action? cbAddResources, Action? onOnePartComplete) =>
        StarFx(stars, from, _dynamic.Goal.StarIconPosition, cbAddResources, onOnePartComplete);

    public void StarFx(int stars, Vector3 from, Vector3 to, Action? cbAddResources, Action? onOnePartComplete) =>
        Fly(_starFxPool, stars, from, to, cbAddResources, onOnePartComplete, stars);

    /// <summary>Hearts of a relation. Mind the order of the callbacks: first the one for each heart.</summary>
    public void RelationLevelFx(int count, Vector3 from, Vector3 to, Action? onOnePartComplete, Action? cbAddResources) =>
        Fly(_relationLevelFxPool, count, from, to, cbAddResources, onOnePartComplete, count);

    private static int DrawFew() => World.Current.Tweens.Chance.Next(4, 7);

    /// <summary>A counter that can't be seen yet gets its share without a show.</summary>
    private void FlyToCounter(
        FxPool<RewardFlyWithTextFx> pool, double value, Vector3 from, Placement? counter, Action? reward, int count = 0) =>
        Fly(pool, value, from, counter is { Object.IsActive: true } ? counter.Position : null, reward, () => Land(counter!), count);

    /// <param name="pool">The kind of effect.</param>
    /// <param name="value">The amount that is told.</param>
    /// <param name="from">World position.</param>
    /// <param name="to">World position; without one nothing flies.</param>
    /// <param name="reward">What it brings.</param>
    /// <param name="onEach">One picture has arrived.</param>
    /// <param name="count">Pictures that fly; 0 leaves it to the template.</param>
    private void Fly(
        FxPool<RewardFlyWithTextFx> pool, double value, Vector3 from, Vector3? to, Action? reward, Action? onEach, int count)
    {
        if (Stage is not { } stage || to is not { } target)
        {
            reward?.Invoke();
            return;
        }

        var fx = pool.Spawn(stage);
        if (count > 0)
            fx.Min = fx.Max = count;
        fx.Fly(value, from, target, () => pool.ReturnToPool(fx), Expect(reward), onEach);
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
