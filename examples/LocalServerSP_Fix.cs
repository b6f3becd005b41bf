using Engine;
using Game;

namespace HotFix_Project.InGameSinglePlay;

/// <summary>An example of a hot-update module: in matches on the device, the player begins with a head start.</summary>
public class LocalServerSP_Fix : IUI
{
    const float c_HeadStart = 100;

    public override void InitUI(SceneObject go) => Debugger.Log("The player has a head start");

    public static void MCreatePlayer(uint playerID, float initialScore, bool firstInCenter, uint skinID) =>
        LocalServerSP.MCreatePlayer(playerID, initialScore + c_HeadStart, firstInCenter, skinID);
}
