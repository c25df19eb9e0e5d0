/*
 * Courses are started, sped up, paused and examined through EducationService, and the result is
 * read from the dynamic data or from a save. SmallLife supplies the course table, the services and
 * the means to close and reopen the game. Several tests write Education.State directly to reach a
 * state without playing through the months before it, so that assignment must follow
 * StartEducation.
 */
namespace Tovlin.Game.Tests.Simulation.Education;

public sealed class EducationTests : IDisposable
{
    private readonly SmallLife life = new();

    private EducationContainer.Dynamic Education => life.Data.Education;

    private EducationService Service => life.Services.Education;

    public void Dispose() => life.Dispose();

    /// <summary>
    /// Durations are divided by the boosts and rounded up: 12 / 5 = 2.4 gives 3. The result does
    /// not drop below one month, even for two strong boosts or a duration of 0.
    /// </summary>
    [Theory]
    [InlineData(12, new float[] { 2 }, 6)]
    [InlineData(12, new float[] { 5 }, 3)]
    [InlineData(12, new float[] { 10, 10 }, 1)]
    [InlineData(0, new float[0], 1)]
    public void Boosts_shorten_a_course(int months, float[] speeds, int modified)
    {
        foreach (var speed in speeds)
            LearnFaster(speed);
        Assert.Equal(modified, Service.GetModifiedDuration(new() { Duration = months }));
    }

    [Fact]
    public void A_boost_also_shortens_the_running_course()
    {
        Service.StartEducation(Course("e1"));
        Service.UpdateExperience();
        // The boost arrives after a month has passed, so it has to act on a course that is already
        // running.
        LearnFaster(2);
        Assert.Equal(2, Service.GetMonthsLeft());
        // Three months are more than the two that are left, and the surplus simply completes the
        // course.
        Service.SpeedUp(3);
        Assert.Equal((EducationState.Completed, 1), (Education.State, Education.CompletedLevel));
        Assert.Equal(EducationState.Completed, life.Saved().Educations.State);
    }

    [Fact]
    public void Only_one_course_can_run_at_a_time()
    {
        Service.StartEducation(Course("e1"));
        Service.StartEducation(Course("e2"));
        Assert.Equal("e1", Education.Current!.Prototype.ID);

        // Asking for e2 while e1 is paused resumes e1 with its 5 months left. The request for e2
        // is dropped, not queued.
        Education.State = EducationState.Paused;
        Service.UpdateExperience();
        Service.StartEducation(Course("e2"));
        Assert.Equal(("e1", 5, EducationState.Active), (Education.Current.Prototype.ID, Education.Current.MonthsLeft, Education.State));
    }

    [Fact]
    public void An_exam_completes_a_course_only_if_the_course_waits_for_it()
    {
        Service.StartEducation(Course("e2"));
        // The course is still active, so the exam has no effect. It counts only in the state
        // Unexam set below.
        Service.PassExam();
        Assert.Equal(EducationState.Active, Education.State);
        Education.State = EducationState.Unexam;
        Service.PassExam();
        Assert.Equal((EducationState.Completed, 2), (Education.State, Education.CompletedLevel));
    }

    /// <summary>
    /// 7190 and 7210 seconds lie on either side of two hours, and the active course finishes
    /// between them while the game is closed. A paused course gains nothing from the same absence.
    /// With e2 unfinished the level is 1, one below the course.
    /// </summary>
    [Theory]
    [InlineData(EducationState.Active, 7190, 1)]
    [InlineData(EducationState.Active, 7210, 2)]
    [InlineData(EducationState.Paused, 7210, 1)]
    [InlineData(EducationState.Completed, 0, 2)]
    public void The_level_of_education_follows_from_the_last_course_after_a_restart(EducationState state, int secondsAway, int completed)
    {
        Service.StartEducation(Course("e2"));
        Education.State = state;
        life.Reopen(secondsAway);
        Assert.Equal(completed, Education.CompletedLevel);
    }

    [Fact]
    public void A_course_that_is_not_in_the_table_does_not_block_others()
    {
        // The unknown course must be discarded on loading; otherwise the rule of one course at a
        // time would keep e1 from starting.
        life.Load(new() { Educations = new() { Current = "gone", MonthsLeft = 3, State = EducationState.Active } });
        Service.StartEducation(Course("e1"));
        Assert.Equal("e1", Education.Current?.Prototype.ID);
    }

    /// <summary>
    /// The gift reaches beyond the running course: with e1 paused, completing up to e2 gives level
    /// 2. Without a course it does nothing.
    /// </summary>
    [Theory]
    [InlineData(EducationState.None, 0)]
    [InlineData(EducationState.Paused, 2)]
    public void A_course_can_be_completed_as_a_gift_if_one_is_under_way(EducationState state, int completed)
    {
        if (state != EducationState.None)
            Service.StartEducation(Course("e1"));
        Education.State = state;
        Service.CompleteUntillEducation("e2");
        Assert.Equal(completed, Education.CompletedLevel);
    }

    /// <summary>
    /// A new ID for each call keeps equal boosts apart, as the case with 10 and 10 needs two of
    /// them.
    /// </summary>
    private void LearnFaster(float speed) => life.Services.PremiumModifiers.AddModifier(new()
    {
        ID = Guid.NewGuid().ToString(),
        ModifierType = EPremiumModifierType.EducationSpeedMultiplier,
        Multiplier = speed,
    });

    private EducationPropertyPrototype Course(string id) => life.Context.StaticData.Education.Repository.Data[id];
}
