/*
 * Type that TutorialState asks for start conditions, also passed to steps.
 */
namespace Tovlin.Tutorials;

[Pending("tutorials")]
public sealed class TutorialTriggerFactory;
