using R3;

namespace Tovlin.Simulation.PlayerInfo;

/// <summary>The life of the present hero. It ends on a day of the game's calendar, which is set when the life begins.</summary>
public sealed class PlayerInfoService : IPlayerInfoService
{
    private const int AgeForNaming = 18;
    private const int MinDaysToShorten = 60;

    private static readonly TimeSpan LifeTimeWithElixir = TimeSpan.FromDays(36000);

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

    /// <summary>Updates the hero's stage of life and his mood, and asks for his name once he is grown up.</summary>
    public void Update()
    {
        if (!_dynamic.NameChanged && _dynamic.Age >= AgeForNaming)
            _dynamic.NeedToChange = true;
        _dynamic.GrowOldState.Value = PlayerUtils.GetOldTypeByAge(_dynamic.Age);
        var (joy, health) = (_context.DynamicData.Joy.Value.Value, _context.DynamicData.Health.Value.Value);
        _dynamic.CurrentEmotion.Value = PlayerUtils.GetEmotionByJoy(Math.Min(joy, health));
    }

    /// <summary>Updates the time that the hero has left, every day.</summary>
    public void UpdateDay()
    {
        if (!HasElixir)
            UpdateLifeTimeLeft();
    }

    /// <summary>Every month: shortens the life if the hero is ill, and checks whether it has ended.</summary>
    public void UpdateMonth()
    {
        if (IsIll && (_dynamic.AgeDeathTime - Today).TotalDays > MinDaysToShorten)
            _dynamic.AgeDeathTime = _dynamic.AgeDeathTime.AddMonths(-Settings.LifetimeLowHealthMonthModifier);
        if (HasElixir)
            _dynamic.LifeTimeLeft = LifeTimeWithElixir;
        else
            CheckEndOfLife();
        _events.AgeLeftChanged.OnNext(_dynamic.Age);
    }

    public void UpdateYear()
    {
        _dynamic.Age++;
        _events.AgeChanged.OnNext(_dynamic.Age);
        _api.OnBirthday(_dynamic.Age);
    }

    /// <summary>
    /// Moves the day on which the hero's life ends; a negative number shortens the life. If an elixir has kept him alive for more than a
    /// month after that day, the added months count from today, so that he gets all of them.
    /// </summary>
    public void AddAdditionalLifeTime(int months)
    {
        var end = months > 0 && _dynamic.AgeDeathTime < Today.AddMonths(-1) ? Today : _dynamic.AgeDeathTime;
        _dynamic.AgeDeathTime = end.AddMonths(months);

        // With new years ahead he isn't at the end of them any more.
        if (_dynamic.Dead == DeathType.Age && _dynamic.AgeDeathTime > Today)
            _dynamic.Dead = DeathType.None;
        if (!HasElixir)
            UpdateLifeTimeLeft();
    }

    /// <summary>For developers: lets the life end in a month.</summary>
    public void TestDeathThrowOneMonths() => _dynamic.AgeDeathTime = Today.AddMonths(1);

    /// <summary>Whether the hero's health is so low that every month shortens his life.</summary>
    public bool IsIll => _context.DynamicData.Health.Value.Value < Settings.LifetimeLowHealthBorder;

    /// <summary>Whether the hero has only a few years left.</summary>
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

    /// <summary>While an elixir works, shows a lifetime that doesn't get shorter. The hero can't be at the end of his years then.</summary>
    public void OnCheckInvulnerable()
    {
        if (!HasElixir)
            return;
        _dynamic.LifeTimeLeft = LifeTimeWithElixir;
        if (_dynamic.Dead == DeathType.Age)
            _dynamic.Dead = DeathType.None;
        _events.AgeLeftChanged.OnNext(_dynamic.Age);
    }

    private void CheckEndOfLife()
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

        // Otherwise the new hero would at first have the looks and the mood of the last one.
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
