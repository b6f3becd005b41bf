namespace Game;

/// <summary>The level of a snake in the free battle, at its name. It shows nothing yet.</summary>
[Unbuilt]
public class InGameBattleLevel : GameNetBehaviour;
