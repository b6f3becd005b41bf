using GameMessages;

namespace Game;

/// <summary>How a member of a battle royale's team is doing, as the name record tells.</summary>
public static class Survival
{
    public const int Alive = 0, Ghost = 1, Out = 2;

    public static int Of(NameInfo name, int otherwise = Alive) => name.GetReservedValue((int)ParamKey.SurvivalState, otherwise);
}
