/*
 * Strengths that HapticManager.Play accepts; it throws for other values, so a new member needs a
 * case there.
 */
namespace Tovlin.Device;

public enum HapticType
{
    Light = 0,
    Medium = 1,
    Heavy = 2,
}
