/*
 * Goes through the tables in the order a player meets them and reports each broken rule as a
 * finding at its place. CheckCareer covers belongings, courses, jobs and advice; CheckLife covers
 * health, joy and names. Both build a Place for a row or table and call Expect on it, so one bad
 * row doesn't hide the next. CheckJobs carries the salary and the opened doors from job to job,
 * which makes the order of the rows matter. CanBeHad decides for jobs and penalties alike whether
 * a required level exists.
 */
using System.Globalization;

namespace Tovlin.Game.Tests.Assets;

/// <summary>Checks jobs, courses, belongings and care: every step must be there before another one requires it.</summary>
public sealed partial class DataCheck
{
    /// <summary>Ids that may stand in several tables of belongings, since the game asks for them in each.</summary>
    private static readonly string[] SharedIds = ["1", "ftue_11", "ftue_12"];

    /// <summary>Kinds of things that a job may require only after an earlier job has opened this door.</summary>
    private static readonly Dictionary<PropertyType, string> Doors = new()
    {
        [PropertyType.Transport] = "TransportUnlocked",
        [PropertyType.Education] = "EducationUnlocked",
        [PropertyType.Strength] = "Gym",
        [PropertyType.Health] = "HealthJoy",
        [PropertyType.Joy] = "HealthJoy",
        [PropertyType.Garage] = "GarageUnlocked",
        [PropertyType.Relations] = "RelationsUnlocked",
    };

    /// <summary>
    /// Pairs each type with the name of its table, which is used to say where a finding is.
    /// </summary>
    private IEnumerable<(PropertyType Type, string Table)> Kinds =>
    [
        (PropertyType.Home, "Houses"), (PropertyType.Clothes, "Clothes"), (PropertyType.Transport, "Transport"),
        (PropertyType.Food, "Food"), (PropertyType.Relations, "Relations"),
    ];

    private void CheckCareer()
    {
        foreach (var (type, table) in Kinds)
            CheckBelongings(type, table, _data.Environments.GetByType(type)!);
        // Puts the rows of all these tables together and groups them by id, so an id used twice
        // within one table is found as well.
        foreach (var clash in Kinds.SelectMany(kind => _data.Environments.GetByType(kind.Type)!).GroupBy(row => row.ID))
            new Place(this, "Houses to Relations", clash.Key).Expect(
                clash.Count() == 1 || SharedIds.Contains(clash.Key),
                "the id stands in two tables");

        CheckSteps("Education", _data.Education.Repository.List.Select(course => course.Level));
        foreach (var (at, course) in Rows("Education", _data.Education.Repository.List))
        {
            at.Texts(course.Title, course.Description);
            at.Pictures(course.Key);
            at.Expect(course.Duration > 0, "Duration must be above 0");
        }

        CheckJobs();
        CheckAdvice();
    }

    /// <summary>
    /// Compares the levels with 1 to n in the order of the rows: 1, 2, 4 fails, and so does 2, 1,
    /// 3. An empty table passes.
    /// </summary>
    private void CheckSteps(string table, IEnumerable<int> levels)
    {
        var found = levels.ToList();
        new Place(this, table, "levels").Expect(
            found.SequenceEqual(Enumerable.Range(1, found.Count)),
            $"must be 1, 2, 3 and so on, in this order, but are {string.Join(", ", found)}");
    }

    private void CheckBelongings(PropertyType type, string table, List<EnvironmentPropertyPrototype> rows)
    {
        // Only active rows form the ladder that jobs refer to. Things from other stores may have
        // any level.
        CheckSteps(table, rows.Where(row => row.StoreType is EnvironmentStoreType.Active).Select(row => row.Level));
        foreach (var (at, row) in Rows(table, rows))
        {
            at.Expect(row.Type == type, $"its Type is {row.Type} instead of {type}");
            at.Texts([row.Title, row.Description, .. row.IapDescriptions]);
            at.Pictures(row.Key);
            at.Expect(row.Cost >= 0 && row.Monthly >= 0, "Cost and Monthly must not be negative");
            at.Expect(
                row.StoreType is not EnvironmentStoreType.IAP || row is { IsPremium: true, Cost: 0, IsIap: true },
                "a thing from the store must be premium, cost no money of the game, and name its product");
            if (row.IsIap)
                at.Product(row.IapId);
            if (row is HomeEnvironmentPrototype home)
            {
                at.Pictures(home.Key + ".main_screen");
                // A home without rent passes whatever its other values are.
                at.Expect(
                    home.Rent == 0 || home is { RentUpgradeCosts.Count: >= 3, RentAccumulationMax: >= 1 },
                    "a home with rent needs three RentUpgradeCosts, and a RentAccumulationMax of 1 or more");
            }

            if (row is FoodEnvironmentPrototype food)
            {
                at.Texts(food.Upgrades.Select(dish => dish.Title));
                at.Pictures(food.Upgrades.Select(dish => dish.Title));
                // The text separates dishes by semicolons, so two of them mean three dishes, and
                // an empty text means none. A smaller count of parsed dishes shows that one was
                // lost in reading.
                at.Expect(
                    food.Upgrades.Count == food.UpgradesStr.Count(c => c == ';') + (food.UpgradesStr.Length > 0 ? 1 : 0),
                    "a dish can't be read");
            }
        }
    }

    private void CheckJobs()
    {
        var jobs = _data.Work.Repository.List;
        CheckSteps("Works", jobs.Select(job => job.Level));
        // Grows with each job, so at any row it holds only the doors opened by the jobs before it.
        var opened = new HashSet<string>();
        // Starts at 0, so the first job must pay something, and each later one more than the job
        // before it.
        var salary = 0f;
        foreach (var (at, job) in Rows("Works", jobs))
        {
            at.Texts(job.Title, job.Description);
            at.Pictures(job.Key);
            Rewards(at, job.OnStart);
            at.Expect(job.Monthly > salary, "it pays no more than the job before");
            salary = job.Monthly;
            at.Expect(job.Category is not WorkCategory.None, "it belongs to no chapter");
            at.Expect(
                _world.Views.Find($"work/feasts/{job.Category}") is not null,
                $"there is no view \"work/feasts/{job.Category}\" for the last job of its chapter");
            // An empty RunStory means that the job starts no story.
            at.Expect(
                job.RunStory.Length == 0 || _data.StoryEventPrototype.Data.ContainsKey(job.RunStory),
                $"there is no story \"{job.RunStory}\"");
            at.Expect(
                job.Requirements.DistinctBy(need => need.Type).Count() == job.Requirements.Count,
                "two of its requirements have the same type");
            at.Expect(
                job.Requirements.Any(need => need.Type is PropertyType.Home),
                "a home must be among its requirements");
            foreach (var need in job.Requirements)
            {
                at.Expect(CanBeHad(need, job), $"{need.Type} {need.Value} can't be had before it");
                // Types that aren't in Doors need no opening and pass at once.
                at.Expect(
                    !Doors.TryGetValue(need.Type, out var door) || opened.Contains(door),
                    $"it asks for {need.Type}, which no job before it opens");
            }

            // Added only after the requirements have been checked, so a job can't count on a door
            // that it opens itself.
            opened.UnionWith(job.OnStart.Where(reward => reward.Type == "UnlockFtueReward").Select(reward => $"{reward.Value}"));
        }
    }

    /// <summary>
    /// Checks the tips about courses. A tip promises that the job after next requires the course, and that a player who begins it at once
    /// has finished it by then.
    /// </summary>
    private void CheckAdvice()
    {
        // For a tip at the job with index 3, the job with index 5 must require the course, and the
        // course may last no longer than the Experience of jobs 3 and 4 together.
        var jobs = _data.Work.Repository.List;
        foreach (var (id, level) in _data.GeneralSettings.education_advice)
        {
            var at = new Place(this, Settings, $"education_advice, {id}");
            var job = jobs.FindIndex(row => row.ID == id);
            // An unknown job id, or a job with fewer than two others after it, gives null. The
            // first check then reports it, and the second is skipped.
            var asking = job < 0 ? null : jobs.ElementAtOrDefault(job + 2);
            at.Expect(
                asking?.Requirements.Exists(need => need.Type is PropertyType.Education && need.Value == level) == true,
                $"the job after next doesn't ask for course {level}");
            // Courses are looked up by level - 1, which relies on their levels running from 1
            // without gaps, as CheckSteps demands. The level must lie within the table.
            at.Expect(
                asking is null || _data.Education.Repository.List[level - 1].Duration <= jobs[job].Experience + jobs[job + 1].Experience,
                "the course takes longer than both jobs");
        }
    }

    /// <summary>
    /// Says whether a level exists at all and, for cars and earlier work, whether it belongs to a
    /// job before this one. For courses and the gym the number of rows serves as the highest level.
    /// Health and joy go up to the MaxValue of their first record, and all other types need an
    /// active row with exactly this level.
    /// </summary>
    private bool CanBeHad(RequirementPrototype need, WorkPropertyPrototype job) => need.Type switch
    {
        PropertyType.Education => need.Value <= _data.Education.Repository.List.Count,
        PropertyType.Strength => need.Value <= _data.Gym.List.Count,
        PropertyType.Health => need.Value <= _data.HealthJoy.HealthPrototype.List[0].MaxValue,
        PropertyType.Joy => need.Value <= _data.HealthJoy.JoyPrototype.List[0].MaxValue,
        PropertyType.Garage => need.Value < job.Level && _data.Garage.Repository.List.Any(car => car.WorkLevel == need.Value),
        PropertyType.Work => need.Value < job.Level,
        _ => _data.Environments.GetByType(need.Type)?.Any(
            row => row.StoreType is EnvironmentStoreType.Active && row.Level == need.Value) ?? false,
    };

    private void CheckLife()
    {
        foreach (
            var (table, rows) in new[] { ("Health", _data.HealthJoy.HealthPrototype.List), ("Joy", _data.HealthJoy.JoyPrototype.List) })
        {
            // CanBeHad reads only the first record of health and joy, so further ones would have
            // no effect there.
            new Place(this, table, "file").Expect(rows.Count == 1, "it must have exactly one record");
            foreach (var (at, row) in Rows(table, rows))
            {
                at.Expect(row.StartValue > 0 && row.StartValue <= row.MaxValue, "StartValue must be above 0 and at most MaxValue");
                // With health or joy down at 30 the change must still be a loss. The second check
                // keeps the usual low value and also allows a gain: 5 passes, while 0 and 10
                // don't.
                at.Formula(row.Expressions, rate => rate < 0, "the monthly change must be below 0", low: 30);
                at.Formula(row.Expressions, rate => rate is not 0 and < 10, "the monthly change must not be 0, nor 10 or more");
            }
        }

        foreach (var (at, item) in Rows("HealthStore", _data.HealthJoy.HealthStorePrototype.List))
            CheckCare(at, item);
        foreach (var (at, item) in Rows("JoyStore", _data.HealthJoy.JoyStorePrototype.List))
            CheckCare(at, item);
        foreach (var (at, row) in Rows("JoyPenalties", _data.HealthJoy.JoyPenaltiesPrototype.List))
        {
            // A penalty needs no particular job, so CanBeHad gets an empty one.
            foreach (var penalty in row.Penalties)
                at.Expect(
                    penalty.Penalty >= 1 && CanBeHad(new() { Type = penalty.Type, Value = penalty.Level }, new()),
                    $"{penalty.Type} {penalty.Level} must exist, and its Penalty must be 1 or more");
        }

        // None and Unknown aren't kinds of things, so they need no name. A new value of
        // PropertyType is checked without a change here.
        foreach (var kind in Enum.GetValues<PropertyType>().Except([PropertyType.None, PropertyType.Unknown]))
            new Place(this, "PropertiesNames", $"{kind}").Expect(
                _data.PropertiesNamesPrototype.Data.ContainsKey($"{kind}"),
                "it has no name");
        foreach (var (at, row) in Rows("PropertiesNames", _data.PropertiesNamesPrototype.List))
            at.Texts(row.LocalizationKey);
        // One row holds several keys separated by commas. Spaces and empty parts are dropped, so
        // "a, ,b" gives the keys a and b.
        foreach (var (at, row) in Rows("Phrases", _data.PhrasesPrototype.List))
            at.Texts(row.Phrases.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries));
    }

    private void CheckCare(Place at, HealthJoyStorePrototype item)
    {
        at.Texts(item.Title, item.Description);
        at.Pictures(item.Key);
        // Must hold at each age that is tried, since the amount can depend on it.
        at.Formula(item.Modifiers, amount => amount > 0, "it gives nothing at some age");
    }

    /// <summary>Tries formulas at every age, with health and joy full and with one of them low.</summary>
    private void TryFormula(Place at, IReadOnlyList<ExpressionPrototype> formulas, Func<float, bool> isGood, string reason, float low)
    {
        try
        {
            // Goes ten years beyond MaxAge, so formulas must also hold for a character older than
            // that.
            for (var age = _data.GeneralSettings.StartAge; age <= _data.GeneralSettings.MaxAge + 10; age++)
            {
                // Health and joy are lowered one at a time, so a formula that depends on only one
                // of them is tried with both values of it.
                foreach (var (health, joy) in new[] { (100f, 100f), (low, 100f), (100f, low) })
                {
                    var arguments = new Dictionary<string, object> { ["age"] = age, ["health"] = health, ["joy"] = joy };
                    var value = ExpressionSolver.Solve<float>(formulas, arguments);
                    if (!isGood(value))
                    {
                        // Reports the first bad value with its age and stops, so one faulty
                        // formula gives one finding instead of one for every year.
                        at.Expect(false, $"{reason}: {value.ToString(CultureInfo.InvariantCulture)} at {age}");
                        return;
                    }
                }
            }
        }
        catch (Exception e) when (e is FormatException or KeyNotFoundException or InvalidCastException or DivideByZeroException)
        {
            // A formula that can't be read or solved becomes a finding at its row, and the other
            // rows are still checked. Exceptions of other types are passed on.
            at.Expect(false, $"a formula can't be worked out: {e.Message}");
        }
    }
}
