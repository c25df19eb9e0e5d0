namespace Tovlin.Device.Notifications;

/// <summary>Plans the reminders of the next two days: few, never at night, and never right after the player has left.</summary>
public sealed class TovlinPushNotificationService(Context context) : NotificationService(context)
{
    private const string _gameChannelId = "com.orvanel.tovlin";
    private const string _gameChannelName = "Tovlin";
    private const string _gameChannelDesc = "Tovlin";
    private const int WakingHour = 8;
    private const int SleepingHour = 22;

    private static readonly TimeSpan _transactionalDelay = TimeSpan.FromHours(2);
    private static readonly TimeSpan _antiSpamWindow = TimeSpan.FromMinutes(120);
    private static readonly TimeSpan _planningHorizon = TimeSpan.FromHours(48);
    private static readonly TimeSpan _dedupWindow = TimeSpan.FromMinutes(30);
    private static readonly TimeSpan[] _weekdaySlots = [new(8, 45, 0), new(12, 45, 0), new(20, 0, 0)];
    private static readonly TimeSpan[] _weekendSlots = [new(11, 30, 0), new(15, 30, 0), new(21, 30, 0)];

    private readonly DynamicData _dynamic = context.DynamicData;

    /// <summary>Separate from the random numbers of the life, because the choice of a wording must not change what happens there.</summary>
    private readonly Chance _chance = new(Time.UtcNow.Ticks);

    public static ChannelData Channel => new(_gameChannelId, _gameChannelName, _gameChannelDesc);

    public static PushSlot GetSlotByIndex(int index) => index switch
    {
        0 => PushSlot.Morning,
        1 => PushSlot.Afternoon,
        _ => PushSlot.Evening,
    };

    public static PushPlanItem CreateSlotCandidate(PushSlot slot, DateTime fireTime) => slot switch
    {
        PushSlot.Morning => new(PushType.Slot, slot, PushKind.Morning, fireTime, "push.v2.slot.morning"),
        PushSlot.Afternoon => new(PushType.Slot, slot, PushKind.Afternoon, fireTime, "push.v2.slot.afternoon"),
        _ => new(PushType.Slot, PushSlot.Evening, PushKind.Evening, fireTime, "push.v2.slot.evening"),
    };

    public static int GetPriority(PushPlanItem item) => item switch
    {
        { Type: PushType.Charged } => 3,
        { Slot: PushSlot.Morning } => 2,
        { Slot: PushSlot.Afternoon } => 1,
        _ => 0,
    };

    public static bool IsWeekend(DayOfWeek day) => day is DayOfWeek.Saturday or DayOfWeek.Sunday;

    public static DateTime ClampToAllowedHours(DateTime time) => time.Hour switch
    {
        >= SleepingHour => time.Date.AddDays(1).AddHours(WakingHour),
        < WakingHour => time.Date.AddHours(WakingHour),
        _ => time,
    };

    public static void ApplySilentHours(List<PushPlanItem> candidates)
    {
        for (var i = 0; i < candidates.Count; i++)
            candidates[i] = candidates[i] with { FireTime = ClampToAllowedHours(candidates[i].FireTime) };
    }

    /// <summary>Keeps only one of several reminders that are close together: the most important, or else the earliest.</summary>
    public static List<PushPlanItem> Deduplicate(List<PushPlanItem> candidates)
    {
        var kept = new List<PushPlanItem>();
        foreach (var candidate in candidates.OrderByDescending(GetPriority).ThenBy(item => item.FireTime))
        {
            if (!kept.Exists(item => (item.FireTime - candidate.FireTime).Duration() <= _dedupWindow))
                kept.Add(candidate);
        }

        return kept;
    }

    /// <summary>The data of a reminder, which the statistics receive when the player opens the game through it.</summary>
    public static string BuildPayload(PushPlanItem item) =>
        $"push_v2:type={item.Type};slot={item.Slot};kind={item.Kind}".ToLowerInvariant();

    public static string BuildTypeFallbackKey(PushPlanItem item, bool isTitle) => KeyOf(item, 1, isTitle);

    public static bool TryGetLocalized(string key, out string text) => (text = Text(key)) != key;

    public override ChannelData GetChannelInfo() => Channel;

    public override void ScheduleNotification()
    {
        var now = Time.LocalNow;
        foreach (var item in BuildPlan(now).OrderBy(item => item.FireTime))
        {
            var delay = item.FireTime > now ? item.FireTime - now : TimeSpan.FromSeconds(1);
            Push(GetText(item, isTitle: true), GetText(item, isTitle: false), delay, BuildPayload(item));
        }
    }

    /// <summary>
    /// Plans the reminders, the most important first. Duplicates are removed last, because reminders that are moved out of the night can
    /// meet.
    /// </summary>
    public List<PushPlanItem> BuildPlan(DateTime now)
    {
        var candidates = new List<PushPlanItem>();
        AddTransactionalCandidates(candidates, now);
        AddSlotCandidates(candidates, now, now + _planningHorizon);
        ApplySilentHours(candidates);
        ApplySlotAntiSpam(candidates);
        return Deduplicate(candidates);
    }

    public void AddTransactionalCandidates(List<PushPlanItem> candidates, DateTime now)
    {
        if (_dynamic.Education is { Current: not null, State: EducationState.Active })
            candidates.Add(
                new(PushType.Charged, PushSlot.None, PushKind.Education, now + _transactionalDelay, "push.v2.charged.education"));
        if (_dynamic.Work.HasWork)
            candidates.Add(new(PushType.Charged, PushSlot.None, PushKind.Work, now + _transactionalDelay, "push.v2.charged.work"));
    }

    /// <summary>Adds the reminders at fixed times of day. A player who has bought something gets none in the evening.</summary>
    public void AddSlotCandidates(List<PushPlanItem> candidates, DateTime now, DateTime horizon)
    {
        var isPayer = _dynamic.IAP.TransactionHistory.Count > 0;
        for (var day = now.Date; day <= horizon.Date; day = day.AddDays(1))
        {
            candidates.AddRange((IsWeekend(day.DayOfWeek) ? _weekendSlots : _weekdaySlots)
                .Select((time, index) => CreateSlotCandidate(GetSlotByIndex(index), day + time))
                .Where(item => item.FireTime > now && item.FireTime <= horizon && !(isPayer && item.Slot == PushSlot.Evening)));
        }
    }

    public void ApplySlotAntiSpam(List<PushPlanItem> candidates)
    {
        var paused = _dynamic.Lifecycle.GamePausedDateTime;
        if (paused == DateTime.MinValue)
            return;

        // When the player left, in local time, because reminders use local time.
        var left = Time.LocalNow - (GameClock.Now - paused);
        candidates.RemoveAll(item => item.Type == PushType.Slot && item.FireTime - left < _antiSpamWindow);
    }

    public string GetText(PushPlanItem item, bool isTitle) =>
        TryGetLocalized(BuildVariantTextKey(item, isTitle), out var text) ? text : Text(BuildTypeFallbackKey(item, isTitle));

    public string BuildVariantTextKey(PushPlanItem item, bool isTitle) => KeyOf(item, GetVariantIndex(item), isTitle);

    /// <summary>Picks one of the two wordings that every reminder has.</summary>
    public int GetVariantIndex(PushPlanItem item) => _chance.Next(1, 3);

    private static string KeyOf(PushPlanItem item, int variant, bool isTitle)
    {
        var week = item.Type == PushType.Charged ? "" : IsWeekend(item.FireTime.DayOfWeek) ? ".weekend" : ".work_week";
        return $"{item.TextRoot}{week}.{variant}.{(isTitle ? "title" : "body")}";
    }
}
