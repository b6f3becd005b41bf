using GameMessages;

namespace Game;

// Snakes that wear a figure.
public abstract partial class InGameScene
{
    protected readonly ClothAction m_ClothAction = new();

    /// <summary>A cloth takes the place of other looks, and shows the colour of the team.</summary>
    public virtual void FixNameInfoForCloth(NameInfo? name)
    {
        if (name == null || LocalResources.SkinTable.Find(name.skinID) is not { } skin || !ClothManager.IsCloth(skin)) return;
        name.bodyID = name.decorationID = name.tailPipeID = name.wingsID = 0;
        int[] colours = skin.ClothTeamArray;
        if (GameRuntimeMP.IsPlayWithTeam && !name.npc && name.teamOrderID >= 1 && name.teamOrderID <= colours.Length)
            name.skinID = colours[name.teamOrderID - 1];
        else if (GameRuntimeMP.TeamBattleRoyaleMode && colours.Length > 0) name.skinID = colours[0];
    }

    /// <summary>Lets the figure of the own snake do something.</summary>
    public virtual void SendCustomCmd(SlitherCloth.AnimationType type, bool loop)
    {
        if (PlayerController.Inst is { SlitherBody.Figure: null }) return;
        (m_ClothAction.action, m_ClothAction.loop, m_ClothAction.roleID) = ((int)type, loop ? 1 : 0, PlayerID);
        SetClothAction(m_ClothAction);
    }

    public void SetClothAction(ClothAction info)
    {
        if (FindSlither(info.roleID)?.Body is not { } body) return;
        body.SlitherCloth?.SetAnimation((SlitherCloth.AnimationType)info.action, info.loop == 1);
        body.SlitherSkin?.SetAnimation((SlitherCloth.AnimationType)info.action, info.loop == 1);
    }
}
