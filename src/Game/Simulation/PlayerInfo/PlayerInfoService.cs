using R3;

namespace Tovlin.Simulation.PlayerInfo;

/// <summary>
/// The one life that is played. It ends on a day of the game's calendar, which was counted from the player's own date when the
/// life began.
/// </summary>
public sealed class PlayerInfoService : IPlayerInfoService
{
    private const int NameAge = 18;
    private const int ShortestShortenedDays = 60;

    private static readonly TimeSpan ElixirTime = TimeSpan.FromDays(36000);

    private readonly Context _context;
    private readonly GameApi _api;
    private readonly PlayerInfoContainer.Dynamic _dynamic;
    private readonly PlayerInfoContainer.Events _events;

    public PlayerInfoService(Context context, GameApi api)
    {
        _context = context;
        _api = api;
        _dynamic = context.DynamicData.PlayerInfo;
        _events = context.Events.PlayerInfo;
        context.Events.SaveLoad.AfterDataLoaded += data => OnLoad(data, afterDeath: false);
        context.Events.SaveLoad.LoadAfterDeath += data => OnLoad(data, afterDeath: true);
        context.Events.SaveLoad.BeforeDataSave += OnSave;
        context.Events.SaveLoad.BeforeGameStart += Update;
        context.Events.Modifiers.ModifierAdded.Subscribe(_ => OnCheckInvulnerable());
    }

    private GeneralSettingContainer.Static Settings => _context.StaticData.GeneralSettings;

    private DateTime Today => _context.DynamicData.Cycle.CurrentDate;

    private bool HasElixir => _context.DynamicData.Modifiers.Have(ModifierType.Elixir);

    public void Update()
    {
        if (!_dynamic.NameChanged && _dynamic.Age >= NameAge)
            _dynamic.NeedToChange = true;
        _dynamic.GrowOldState.Value = PlayerUtils.GetOldTypeByAge(_dynamic.Age);
        var (joy, health) = (_context.DynamicData.Joy.Value.Value, _context.DynamicData.Health.Value.Value);
        _dynamic.CurrentEmotion.Value = PlayerUtils.GetEmotionByJoy(Math.Min(joy, health));
    }

    /// <summary>A day passes.</summary>
    public void UpdateDay()
    {
        if (!HasElixir)
            UpdateLifeTimeLeft();
    }

    /// <summary>A month passes: bad health shortens the life, and its end is noticed.</summary>
    public void UpdateMonth()
    {
        if (IsIll && (_dynamic.AgeDeathTime - Today).TotalDays > ShortestShortenedDays)
            _dynamic.AgeDeathTime = _dynamic.AgeDeathTime.AddMonths(-Settings.LifetimeLowHealthMonthModifier);
        if (HasElixir)
            _dynamic.LifeTimeLeft = ElixirTime;
        else
            NoticeTheEnd();
        _events.AgeLeftChanged.OnNext(_dynamic.Age);
    }

    public void UpdateYear()
    {
        _dynamic.Age++;
        _events.AgeChanged.OnNext(_dynamic.Age);
        _api.OnBirthday(_dynamic.Age);
    }

    /// <summary>
    /// Moves the end of the life; less than nothing shortens it. Under the elixir that end may have passed long ago, and what is given
    /// begins today then. Who got to the end of his last month gets full months all the same.
    /// </summary>
    public void AddAdditionalLifeTime(int months)
    {
        var end = months > 0 && _dynamic.AgeDeathTime < Today.AddMonths(-1) ? Today : _dynamic.AgeDeathTime;
        _dynamic.AgeDeathTime = end.AddMonths(months);
        if (!HasElixir)
            UpdateLifeTimeLeft();
    }

    /// <summary>For developers: the life ends in a month.</summary>
    public void TestDeathThrowOneMonths() => _dynamic.AgeDeathTime = Today.AddMonths(1);

    /// <summary>His health is so low that each month costs him time to live.</summary>
    public bool IsIll => _context.DynamicData.Health.Value.Value < Settings.LifetimeLowHealthBorder;

    /// <summary>The last years have begun.</summary>
    public bool IsEndNear => PlayerUtils.GetYears(GetLifeTimeLeft()) <= Settings.AgeLeftWarning;

    public int YearsLeft => PlayerUtils.GetYears(_dynamic.LifeTimeLeft);

    public int DaysLeft => (int)_dynamic.LifeTimeLeft.TotalDays;

    public TimeSpan GetLifeTimeLeft() => _dynamic.AgeDeathTime > Today ? _dynamic.AgeDeathTime - Today : TimeSpan.Zero;

    public void ApplyName(string name)
    {
        _dynamic.Name = name;
        _dynamic.NameChanged = true;
        _dynamic.NeedToChange = false;
        _events.OnNameChanged.OnNext(name);
    }

    /// <summary>Who has the elixir doesn't age.</summary>
    public void OnCheckInvulnerable()
    {
        if (!HasElixir)
            return;
        _dynamic.LifeTimeLeft = ElixirTime;
        _events.AgeLeftChanged.OnNext(_dynamic.Age);
    }

    private void NoticeTheEnd()
    {
        _dynamic.LifeTimeLeft = GetLifeTimeLeft();
        if (IsEndNear)
            _context.DynamicData.Warnings.NeedShowAgeDeathSoon = true;
        if (Today > _dynamic.AgeDeathTime)
            _dynamic.Dead = DeathType.Age;
    }

    private void UpdateLifeTimeLeft()
    {
        _dynamic.LifeTimeLeft = GetLifeTimeLeft();
        _events.AgeLeftChanged.OnNext(_dynamic.Age);
    }

    private void OnLoad(PersistentData data, bool afterDeath)
    {
        var saved = data.PlayerInfo;
        if (!_dynamic.NameChanged)
            (_dynamic.Name, _dynamic.NameChanged) = (saved.Name, saved.NameChanged);
        (_dynamic.Dead, _dynamic.Age) = (saved.Dead, saved.Age);
        (_dynamic.AgeDeathTime, _dynamic.RevivesCount) = (saved.AgeDeathTime, saved.RevivesCount);
        if (_dynamic.Age == 0)
        {
            _dynamic.Age = Settings.StartAge;
            _dynamic.AgeDeathTime = Time.LocalNow.AddYears(Settings.MaxAge - Settings.StartAge);
        }

        if (!afterDeath)
            _context.DynamicData.Death.DeathCount = data.Death.DeathCount;
        _dynamic.Life = _context.DynamicData.Death.DeathCount;
        _context.Events.SaveLoad.WhenAllLoaded(BeginCountdown);

        // Or he would come in looking as old and as ill as the one before him.
        if (afterDeath)
            _context.Events.SaveLoad.WhenAllLoaded(Update);
    }

    private void BeginCountdown()
    {
        _dynamic.LifeTimeLeft = GetLifeTimeLeft();
        OnCheckInvulnerable();
    }

    private void OnSave(PersistentData data)
    {
        var saved = data.PlayerInfo;
        (saved.Name, saved.NameChanged) = (_dynamic.Name, _dynamic.NameChanged);
        (saved.Dead, saved.Age) = (_dynamic.Dead, _dynamic.Age);
        (saved.AgeDeathTime, saved.RevivesCount) = (_dynamic.AgeDeathTime, _dynamic.RevivesCount);
        data.Death.DeathCount = _context.DynamicData.Death.DeathCount;
    }
}
