/*
 * Walks the loaded tables row by row and records what the player could never reach, read, see or
 * buy. DataCheck.Run enters through CheckTasks, CheckStories and CheckShop, and these call the
 * narrower checks. Rows pairs each record with a Place, whose methods add a line to Problems when
 * an expectation fails and then go on, so one run gathers many faults. Most checks read the tables
 * through _data; the tutorial check also reads raw JSON and the XML views. The order of the rows
 * matters for goals, since several checks compare positions in that list.
 */
using System.Globalization;
using Newtonsoft.Json.Linq;

namespace Tovlin.Game.Tests.Assets;

/// <summary>Checks goals, achievements, daily things, stories, tutorials and the shop.</summary>
public sealed partial class DataCheck
{
    /// <summary>The goals that the first-time tutorial waits for, in this order.</summary>
    private static readonly string[] TutorialGoals =
    [
        "id_goal_tap_0", "id_goal_clothes_0", "id_goal_clothes_1", "id_goal_food_0", "id_goal_food_1",
        "id_goal_home_0", "id_goal_home_1", "id_goal_work_1", "id_goal_work_2",
    ];

    /// <summary>Belongings that the game asks for by their ids.</summary>
    private static readonly (PropertyType Kind, string Ids)[] AskedBelongings =
    [
        (PropertyType.Home, "1 ftue_11 ftue_12"),
        (PropertyType.Clothes, "1 ftue_poor"),
        (PropertyType.Food, "1 ftue_11 ftue_12"),
        (PropertyType.Transport, "2 ftue_11 ftue_12"),
        (PropertyType.Relations, "ftue_11"),
    ];

    /// <summary>
    /// Goes through goals first and passes the same list to CheckCareGoals and CheckOrder. Both
    /// read Conditions[0] of the goals, so they rely on the rule of one condition for each goal
    /// that is checked here.
    /// </summary>
    private void CheckTasks()
    {
        var goals = _data.GoalPrototype.List;
        // SequenceEqual compares ids position by position, so a swapped, renamed or missing goal
        // among the first nine fails. TutorialGoals must keep the same length as the number in
        // Take, and CheckOrder and CheckNewLife use that length as the end of the tutorial.
        new Place(this, "Goals", "first nine").Expect(
            goals.Take(9).Select(goal => goal.ID).SequenceEqual(TutorialGoals),
            "they must be the goals that the first-time tutorial waits for");
        foreach (var (at, goal) in Rows("Goals", goals))
        {
            at.Texts(goal.Title);
            Rewards(at, goal.Rewards);
            Rewards(at, goal.OnStart);
            at.Expect(
                !goal.Rewards.Any(reward => reward.Type is "TicketReward" or "StarReward"),
                "tickets and stars can't be rewards, since goals pay them out as money");
            at.Expect(goal.Category is CategoryType.Simple, "Category must be Simple, or the goal can't be claimed");
            at.Expect(goal.Conditions.Count == 1, "it must have exactly one condition");
            foreach (var condition in goal.Conditions)
            {
                // The condition's type is the simple name of a class, so a misspelt type shows up
                // as a missing class. Its value goes on as text, because it may be a number or the
                // id of a record.
                at.Class("BaseGoalProgressManager", condition.Type);
                at.Expect(CanBeReached(condition.Type, $"{condition.Value}"), $"{condition.Type} {condition.Value} can't be reached");
            }
        }

        CheckCareGoals(goals);
        CheckOrder(goals);
        foreach (var (at, row) in Rows("AchievementsNew", _data.Achievement.Repository.List))
        {
            at.Texts(row.Description);
            Rewards(at, row.Rewards);
            at.Expect(row is { Tasks.Count: 1, Rewards.Count: 1 }, "it needs one task and one reward");
            // The table holds only the first part of the class name: a type "Tap" needs a class
            // TapAchievementTask.
            at.Class("IAchievementNewTask", row.Tasks[0].Type + "AchievementTask");
        }

        foreach (var (at, row) in Rows("DailyTasks", _data.DailyTasks.List))
        {
            at.Texts(row.Description);
            // A task is written as name and target with a colon between. "Tap:20" needs a class
            // DailyTaskTap and has the target 20. Without a colon the first and last parts are the
            // same text, so "Tap" alone fails as a number and is reported.
            at.Class("DailyTaskProgressManager", "DailyTask" + row.Task.Split(':')[0]);
            at.Expect(
                int.TryParse(row.Task.Split(':')[^1], CultureInfo.InvariantCulture, out var target) && target > 0
                    && row.FromLevel <= row.UntilLevel,
                "its target must be above 0, and FromLevel not above UntilLevel");
        }

        foreach (var (at, row) in Rows("DailyTasksRewards", _data.DailyTasks.Rewards))
        {
            Rewards(at, row.Rewards);
            // Looks only at jobs from the level that opens daily tasks, since lower jobs have no
            // tasks to earn points with. If the tasks for job 5 score 10, 20 and 30, ScoreAt gives
            // 60, so a reward with Score 70 is reported.
            at.Expect(
                _data.Work.Repository.List.Where(job => job.Level >= OpenedBy("DailyTasks")).All(job => ScoreAt(job.Level) >= row.Score),
                "in some jobs, all daily tasks together give fewer points than it needs");
        }

        foreach (var (at, row) in Rows("DailyReward", _data.DailyReward.DailyRewardPrototype.List))
            Rewards(at, row.Rewards);
        foreach (var (at, row) in Rows("AdCascade", _data.AdCascade.Repository.List))
            Rewards(at, row.Rewards);
        CheckUnopened();
        CheckBattlePass();
        CheckNewLife();
    }

    /// <summary>Checks tables of features that no door opens yet. No player would report a fault in them.</summary>
    private void CheckUnopened()
    {
        foreach (var (at, row) in Rows("Challenges", _data.Challenges.ChallengePrototypes.List))
        {
            at.Texts(row.Key, row.Name, row.Description);
            Rewards(at, row.Rewards);
            at.Expect(
                row.Targets.Exists(target => target.Type == nameof(ChallengeWorkTargetPrototype)),
                "without a job as its target, it is won as soon as it begins");
        }

        foreach (var (at, row) in Rows("Achievements", _data.Achievements.List))
        {
            at.Texts(row.Title, row.Description);
            Rewards(at, row.Rewards);
            row.Triggers.ForEach(trigger => at.Class("ICondition", trigger.Type));
        }

        // A missing Megabonus or a missing bonus in it becomes null, and OfType drops nulls, so it
        // is passed over without a report.
        var mega = _data.GeneralSettings.Megabonus;
        foreach (var bonus in new[] { mega?.FirstBonus, mega?.SecondBonus, mega?.ThirdBonus }.OfType<BonusPrototype>())
        {
            var at = new Place(this, "GeneralSettings", "Megabonus");
            at.Texts(bonus.Title, bonus.Description);
            Rewards(at, bonus.Rewards);
        }
    }

    /// <summary>
    /// Adds up the points of the tasks offered at one job level. FromLevel and UntilLevel both
    /// belong to the range, so a task from 3 to 5 counts for the jobs 3, 4 and 5.
    /// </summary>
    private int ScoreAt(int job) =>
        _data.DailyTasks.List.Where(task => task.FromLevel <= job && job <= task.UntilLevel).Sum(task => task.Score);

    /// <summary>
    /// Tells whether a goal's condition can be met with what the tables hold. The value is an id
    /// for garages and stories, and a number for the rest, so the two lookups by id must come
    /// before the parsing.
    /// </summary>
    private bool CanBeReached(string condition, string value)
    {
        // "ApplyClothes" gives "Clothes", which is later read as a PropertyType. A condition
        // without the prefix gives an empty text, which no enum name matches, so it falls through
        // to the last case of the switch.
        var kind = condition.StartsWith("Apply", StringComparison.Ordinal) ? condition["Apply".Length..] : "";
        if (kind == "Garage")
            return _data.Garage.Repository.Data.ContainsKey(value);
        if (condition == "StoryEndId")
            return _data.StoryEventPrototype.Data.ContainsKey(value);
        // Parsed with the invariant culture, so that a decimal point means the same on every
        // machine. A value that is no number counts as out of reach.
        if (!double.TryParse(value, NumberStyles.Float, CultureInfo.InvariantCulture, out var number))
            return false;
        // Levels of education and work are compared with the number of rows, which works because
        // they count up from 1: with 20 jobs, ApplyWork 20 can be reached and 21 can't. Belongings
        // need an active row of at least the wanted level, so a higher one will do. Other
        // conditions have no table to compare with and only need a number above 0.
        return condition switch
        {
            "CompleteEducation" => number <= _data.Education.Repository.List.Count,
            "ApplyWork" => number <= _data.Work.Repository.List.Count,
            "OpenBusinessTotal" or "HireManagerTotal" => number <= _data.Business.Prototypes.List.Count,
            _ when Enum.TryParse<PropertyType>(kind, out var type) =>
                _data.Environments.GetByType(type)!.Any(row => row.StoreType is EnvironmentStoreType.Active && row.Level >= number),
            _ => number > 0,
        };
    }

    private void CheckBattlePass()
    {
        var rows = _data.BattlePass.Prototypes.List;
        foreach (var (at, row) in Rows("battle_pass", rows))
        {
            Rewards(at, row.FreeRewards.Concat(row.PremiumRewards));
            at.Pictures(row.FreeIcon, row.PremIcon);
            // Descriptions may be left empty. Texts would report an empty key as a missing text,
            // so empty keys are taken out first, while the two icons above are required.
            at.Texts(new[] { row.FreeDescription, row.PremDescription }.Where(key => key.Length > 0));
            at.Expect(row is { FreeRewards.Count: > 0, PremiumRewards.Count: > 0 }, "it must have free and premium rewards");
        }

        // The stars of all goals together are the most that goals can give. Only the last row is
        // compared with them, which relies on the rows rising in Stars: with a sum of 300, a last
        // row that needs 310 is reported.
        var stars = _data.GoalPrototype.List.Sum(goal => goal.Stars);
        new Place(this, "battle_pass", "stars").Expect(
            rows[^1].Stars <= stars,
            $"the last row needs {rows[^1].Stars} stars, all goals give {stars}");
    }

    /// <summary>
    /// Checks the records that a new life looks up by fixed names: its starting values, its first
    /// goal, its belongings and its job.
    /// </summary>
    private void CheckNewLife()
    {
        foreach (var id in new[] { "money", "tickets", "goal", "clothes", "food", "home", "work", "cashback" })
            new Place(this, "FtueDefault", id).Expect(_data.Ftue.Map.ContainsKey(id), "a new life needs it");
        // FindIndex gives -1 if the goal is missing from the table or the map, and that is below
        // TutorialGoals.Length too, so one comparison covers both a missing goal and one of the
        // nine tutorial goals. The first index that passes is 9.
        var goal = _data.GoalPrototype.List.FindIndex(goal => goal.ID == _data.Ftue.Map.GetValueOrDefault("goal"));
        new Place(this, "FtueDefault", "goal").Expect(goal >= TutorialGoals.Length, "a new life would wait for the first-time tutorial");
        foreach (var (kind, ids) in AskedBelongings)
        {
            // The ids of one kind stand in one text with single spaces between them, so "1 ftue_11
            // ftue_12" is three lookups, each with its own report.
            foreach (var id in ids.Split(' '))
                new Place(this, $"{kind}", id).Expect(
                    _data.Environments.GetBy(kind, id) is not null,
                    "the game needs a thing with this id");
        }

        new Place(this, "Works", "1_2").Expect(_data.Work.Repository.Data.ContainsKey("1_2"), "a new life begins with this job");
    }

    /// <summary>
    /// Checks each story by itself, then the links that start it or follow it, and at the end the
    /// helps and tutorials.
    /// </summary>
    private void CheckStories()
    {
        foreach (var (at, story) in Rows("StoryEvents", _data.StoryEventPrototype.List))
        {
            at.Pictures(story.Key, $"{story.Key}.face");
            at.Texts(story.ID);
            Speech(at, story.RightCharacterSpeech);
            // Only the first three answers can be visible. If all three are enabled, shown is 3;
            // if the third is disabled, it is 2. IsHidden uses this count as the index where
            // hidden answers begin, so visible answers must come first.
            var shown = story.Actions.Take(3).Count(answer => answer.Enabled);
            at.Expect(shown > 1, "it must have at least two visible answers");
            // A negative Money is a cost. Without an enabled answer at 0 or more, a player with no
            // money could not answer.
            at.Expect(story.Actions.Exists(answer => answer is { Enabled: true, Money: >= 0 }), "one answer must cost no money");
            foreach (var answer in story.Actions)
            {
                at.Texts(answer.Id, answer.ResultId);
                Speech(at, answer.RightCharacterSpeechResult);
                Rewards(at, answer.Rewards ?? []);
                at.Expect(
                    answer.SubGame is "" or "fight" or "slider" or "slider2" or "slider3" or "flapper",
                    $"there is no game \"{answer.SubGame}\"");
                // Both sides must agree. With five answers of which three are shown, the hidden
                // ones have the indexes 3 and 4, so a story game may lead to either of them on
                // failure. An answer without a game must hold an index outside that range.
                at.Expect(
                    answer.SubGame.IsValid() == IsHidden(answer.SubGameFailAction),
                    "SubGameFailAction must be a hidden answer if there is a game, and must not be set otherwise");
            }

            // A condition may have no triggers, which counts as an empty list. A leading "!" is
            // not part of the trigger's id, so it is cut off before the search. The trigger must
            // then come from a story's answer or from an ApplyTriggerReward that a goal gives at
            // its start.
            foreach (var trigger in story.Conditions.SelectMany(condition => condition.Triggers ?? []).Select(id => id.TrimStart('!')))
            {
                at.Expect(
                    _context.Services.Story.GetPrototypeByTrigger(trigger) is not null || _data.GoalPrototype.List.Any(
                        goal => goal.OnStart.Exists(reward => reward.Type == nameof(ApplyTriggerReward) && $"{reward.Value}" == trigger)),
                    $"neither an answer nor a goal fires {trigger}");
            }

            foreach (var condition in story.TypedConditions)
                at.Class("ICondition", condition.Type);
            // A manual story needs something that starts it by id. Repeatable stories are let
            // through without such a link.
            at.Expect(
                !story.Manual || story.Repeatable || _data.Work.Repository.List.Any(job => job.RunStory == story.ID)
                    || _data.StuckTriggerPrototype.List.Any(help => help.ActivateEvent == story.ID),
                "neither a job nor StuckTriggers starts this manual story");
            at.Expect(
                story.RunStoryInTheEnd.Length == 0 || _data.StoryEventPrototype.Data.ContainsKey(story.RunStoryInTheEnd),
                "the story after it is missing");

            // True for an index behind the visible answers and still inside the list, so -1 and
            // story.Actions.Count are both false.
            bool IsHidden(int action) => action >= shown && action < story.Actions.Count;
        }

        // Asked for by its id, so renaming the record would break the lookup even if the story
        // itself were sound.
        new Place(this, "StoryEvents", "action_event_breaking_up").Expect(
            _data.StoryEventPrototype.Data.ContainsKey("action_event_breaking_up"),
            "the game starts this story when a couple may separate");
        CheckHelps();
        CheckTutorials();
    }

    /// <summary>Checks what a guest says: a text, a picture, or nothing.</summary>
    private static void Speech(Place at, string speech)
    {
        if (speech.Contains("emoji", StringComparison.OrdinalIgnoreCase))
            at.Pictures(speech);
        else if (speech.Length > 0)
            at.Texts(speech);
    }

    /// <summary>
    /// Checks the helps for a stuck player: that their conditions can come true and that the story
    /// they start also ends them.
    /// </summary>
    private void CheckHelps()
    {
        foreach (var (at, help) in Rows("StuckTriggers", _data.StuckTriggerPrototype.List))
        {
            foreach (var condition in help.Conditions)
            {
                at.Class("ICondition", condition.Type);
                // The value is looked up for each condition, but the result counts only for
                // TriggerActivated, since the values of other conditions are not triggers.
                var isFired = _context.Services.Story.GetPrototypeByTrigger($"{condition.Value}") is not null;
                at.Expect(isFired || condition.Type != nameof(TriggerActivated), $"no answer fires {condition.Value}");
            }

            // A story that isn't repeatable must switch its help off in each answer, hidden ones
            // included. RewardsStr is split at ";" and a whole part must match, so for a help "h1"
            // the text "A:1;StuckTriggerDisable:h1" passes, but "StuckTriggerDisable:h12" doesn't.
            at.Expect(
                _data.StoryEventPrototype.Data.TryGetValue(help.ActivateEvent, out var story)
                && (story.Repeatable
                    || story.Actions.TrueForAll(answer => answer.RewardsStr.Split(';').Contains($"StuckTriggerDisable:{help.ID}"))),
                "its story is missing, or has an answer that doesn't end the help");
        }
    }

    /// <summary>
    /// Checks that a promotion comes between the lesson about health and joy and the first goal that asks for them. The lesson leaves both
    /// bars full, and they run down in the months that a promotion takes.
    /// </summary>
    private void CheckCareGoals(List<GoalPrototype> goals)
    {
        // The lesson is found by the value "HealthJoy" among the things a job gives at its start.
        // Such a job must exist, as its level is the base for the comparison below.
        var lesson = _data.Work.Repository.List.Find(job => job.OnStart.Exists(reward => $"{reward.Value}" == "HealthJoy"))!.Level;
        var care = goals.FindIndex(goal => goal.Conditions[0].Type is nameof(HealthCount) or nameof(JoyCount));
        // Only goals before the first care goal count, and the job must be above the lesson's.
        // With the lesson at job 4, an earlier ApplyWork 5 passes, but ApplyWork 4 is the lesson's
        // own job and doesn't.
        new Place(this, "Goals", goals[care].ID).Expect(
            goals.Take(care).Any(goal => goal.Conditions[0] is { Type: nameof(ApplyWork), Value: var job } && $"{job}".ToInt() > lesson),
            "a promotion must come before it, or health and joy are still full");
    }

    /// <summary>
    /// Checks the order of the goals. Only the present goal pays, so a goal for a far job would hold back the pay for all jobs before it. A
    /// goal may be for the job after next at most. If it had the text of another goal, it would send the player to the wrong thing.
    /// </summary>
    private void CheckOrder(List<GoalPrototype> goals)
    {
        // Values are turned into text, so that numbers and ids can be compared in the same way.
        var conditions = goals.ConvertAll(goal => (Kind: goal.Conditions[0].Type, Value: $"{goal.Conditions[0].Value}"));
        // Index comes before Skip, so index is still the position in the whole list and can be
        // used on goals. The tutorial goals are left out, since their order is fixed by
        // TutorialGoals.
        foreach (var (index, (kind, value)) in conditions.Index().Skip(TutorialGoals.Length))
        {
            var at = new Place(this, "Goals", goals[index].ID);
            // Finds the first goal with this title, which is the goal itself if the title is its
            // own. Goals may share a title if they ask for the same kind and value. Otherwise the
            // later one is reported, even if the wrong title was put into the earlier one.
            var namesake = goals.FindIndex(goal => goal.Title == goals[index].Title);
            at.Expect(conditions[namesake] == (kind, value), "its text belongs to a goal that asks for something else");
            // The level of the nearest job goal behind this one, or null if none follows, because
            // the default pair has a null Value.
            var nextJob = conditions.Skip(index + 1).FirstOrDefault(next => next.Kind == nameof(ApplyWork)).Value?.ToInt();
            // Written as a negated ">" because a comparison with null is false: a goal without a
            // job, or without a job goal behind it, passes. With "<=" it would be reported. If the
            // next job goal is for 5, a goal for job 6 passes and one for job 7 is reported.
            at.Expect(!(JobFor(kind, value) > nextJob + 1), $"{kind} {value} is for a later job than the goals behind it");
        }
    }

    /// <summary>
    /// The level of the first job that requires what the goal asks for, or of the job that opens it. Null if no job has to do with it.
    /// </summary>
    private int? JobFor(string goal, string value)
    {
        if (goal == nameof(ApplyGarage))
            return _data.Garage.Repository.Data[value].WorkLevel;
        // Turns the goal's name into the name of a requirement: "CompleteEducation" into
        // "Education", "ApplyClothes" into "Clothes". Names that match no requirement lead to
        // null.
        var type = goal == nameof(CompleteEducation) ? nameof(PropertyType.Education) : goal.Replace("Apply", "");
        var jobs = _data.Work.Repository.List;
        // Find takes the first match, so the jobs must be in order of level. If job 9 requires
        // Clothes 18 and job 11 requires Clothes 22, a goal for Clothes 20 belongs to job 11. The
        // type is compared first, so the value is only read as a number for a matching kind.
        return jobs.Find(job => job.Requirements.Exists(one => $"{one.Type}" == type && one.Value >= value.ToInt()))?.Level;
    }

    private void CheckTutorials()
    {
        // Searches the raw JSON for WaitViewReady at any depth, so the names are checked as they
        // are written. Each must be a public field of TovlinViewType, in the same case.
        var text = _world.Resources.Text($"{PrototypePaths.JsonFolderPath}/tutorial", ".json")!;
        foreach (var view in JArray.Parse(text).SelectTokens("$..WaitViewReady").Select(name => $"{name}"))
            new Place(this, "tutorial", view).Expect(typeof(TovlinViewType).GetField(view) is not null, "there is no such view");
        var views = Directory.GetFiles(Path.Combine(_world.Options.AssetsFolder, "views"), "*.xml", SearchOption.AllDirectories);
        // All templates are joined into one text, so a target is found in whichever view holds it.
        // The search includes the quotes, so the id "shop" is not found inside "shop_button".
        var templates = string.Concat(views.Select(File.ReadAllText));
        foreach (var (at, tutorial) in Rows("tutorial", _data.Tutorial.Repository.List))
        {
            foreach (var step in tutorial.Steps)
            {
                at.Class("ITutorialStep", step.Type);

                // A view without a template has no markers.
                if (step.WaitViewReady is not { } page || _world.Views.Has(page.Name))
                    step.TargetIds.ForEach(id => at.Expect(templates.Contains($"\"{id}\""), $"no view has a TutorialTarget \"{id}\""));
                at.Texts(new[] { step.BodyText }.Where(key => key.Length > 0));
                at.Expect(step.HasShadow || !(step.HasBlock || step.HasApplyButton), "a step that blocks taps must have a shadow");
            }
        }
    }

    /// <summary>
    /// Checks products first, then the places that sell them: shop rows, offers with up to three
    /// products, their routes, and the offers in CheckOffers.
    /// </summary>
    private void CheckShop()
    {
        foreach (var (at, product) in Rows("iap", _data.IAP.Repository.List))
        {
            at.Pictures(product.Key);
            at.Texts("product." + product.ID);
            Rewards(at, product.Rewards);
            at.Expect(product is { Price: > 0, Rewards.Count: > 0 }, "it must have a Price above 0 and a reward");
        }

        var s = _data.GeneralSettings;
        // Products that are asked for by id, some by a fixed name and some through a setting. They
        // must be in the store even if no shop row shows them.
        foreach (
            var id in new[] { "iap.ticket.1", "iap.ticket.5", "iap.bosspass", s.TimeControlIap, s.LifeTimeIapId, s.DigEventIapOfferId })
            new Place(this, "iap", id).Product(id);
        foreach (var (at, row) in Rows("IapShop", _data.IapShop.Items))
        {
            at.Texts(new[] { row.Title, row.Description }.Where(key => key.Length > 0));
            at.Pictures(new[] { row.Image }.Where(key => key.Length > 0));
            // An empty id and "ad_money" are not looked up in the store. Any other id in Elements
            // or IapId must be a product.
            foreach (var id in row.Elements.Append(row.IapId).Where(id => id is not ("" or "ad_money")))
                at.Product(id);
        }

        // The parts are compared as text with the LotType of the rows, so a renamed enum member
        // would make its part look absent here.
        foreach (var part in new[] { "None", "Money", "Tickets", "TimeControl", "LifeTime" })
            new Place(this, "IapShop", part).Expect(
                _data.IapShop.Items.Any(row => $"{row.LotType}" == part),
                "the game opens the shop at this part, but the shop has none");
        foreach (var (at, offer) in Rows("IapOffersNew", _data.IapOffersNew.Map.Values))
        {
            at.Texts(offer.Title, offer.Description);
            at.Pictures(offer.Icon);
            at.Expect(offer.FitsItsWindow, "its rewards don't fit its window");
            at.Expect(offer.ContainsList.Count > 0 && offer.Duration > 0, "ContainsList must not be empty, and Duration must be above 0");
            // Each word must be the name of an IapOfferContainType, in upper or lower case. The
            // unknown words are not named in the report, only the offer.
            at.Expect(
                offer.Contains.ToVList(word => Enum.TryParse(word, true, out IapOfferContainType _)).TrueForAll(isKnown => isKnown),
                "it contains something unknown");
            // An offer has up to three slots. An empty id is an unused slot and "FREE" has no
            // product, so neither is compared with the store.
            foreach (var (
                id, rewards) in new[] { (offer.IapId1, offer.Rewards1), (offer.IapId2, offer.Rewards2), (offer.IapId3, offer.Rewards3) })
            {
                if (id is not ("" or "FREE"))
                    Sold(at, id, rewards);
            }
        }

        foreach (var (at, route) in Rows("IapOffersRoutes", _data.IapOffersNew.RouteMap.Values))
            at.Expect(route.OffersList.All(_data.IapOffersNew.Map.ContainsKey), "an offer is missing");
        CheckOffers();
    }

    private void CheckOffers()
    {
        foreach (var (at, offer) in Rows("IapOffers", _data.Offers.Repository.List))
        {
            at.Texts(offer.Name, offer.Description, offer.Advantages);
            at.Pictures(offer.IconKey, offer.MenuWidgetKey, offer.MiniWidgetKey);
            at.Product(offer.IapId);
            // Only an offer that isn't single needs a second product. For a single one, the first
            // id is looked up again, so AdditionalIapId may stay empty.
            at.Product(offer.IsSingle ? offer.IapId : offer.AdditionalIapId);
        }

        foreach (var (at, offer) in Rows("IncomeOffers", _data.IncomeOffers.Repository.List))
        {
            at.Texts(offer.Title);
            at.Pictures(offer.Icon);
            // With a product, the product must grant exactly one reward, an IncomeOfferReward with
            // this offer's id. Without one, the offer is paid by SoftCost, and that must be above
            // the Income it brings.
            if (offer.Iap.Length > 0)
                Sold(at, offer.Iap, [new() { Type = nameof(IncomeOfferReward), Value = offer.ID }]);
            else
                at.Expect(offer.SoftCost > offer.Income, "SoftCost must be above Income");
        }
    }

    /// <summary>Checks that an offer shows exactly what its product grants.</summary>
    private void Sold(Place at, string product, List<SimpleRewardPrototype> shown)
    {
        at.Product(product);
        // A missing product was already reported by the call above, so it gets no second report.
        // Types and values are compared in order, with values as text: the same rewards in another
        // order count as different.
        if (_data.IAP.Repository.Data.TryGetValue(product, out var sold))
            at.Expect(
                sold.Rewards.Select(r => (r.Type, $"{r.Value}")).SequenceEqual(shown.Select(r => (r.Type, $"{r.Value}"))),
                $"it shows something else than \"{product}\" grants");
    }
}
