/*
 * Accepts calls about the character's phrases and birthdays, and discards their arguments without
 * effect.
 */
namespace Tovlin.Simulation.Persons;

[Pending("the character")]
public sealed partial class CharacterSystem(Context context) : PendingService(context)
{
    public void AddPhrases(PropertyType type, string id) => _ = (type, id);

    public void OnBirthDay(int age) => _ = age;
}
