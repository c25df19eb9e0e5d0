/*
 * Type that TutorialState asks for a step by type name.
 */
namespace Tovlin.Tutorials;

[Pending("tutorials")]
public sealed class TutorialStepFactory;
