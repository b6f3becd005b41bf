namespace GameMessages;

static class Elements
{
    /// <summary>An element of an array that may be missing or too short, and then null or 0.</summary>
    internal static T At<T>(this T[]? array, int index) => index >= 0 && index < array?.Length ? array[index] : default!;
}
