/*
 * Shows the props display with made-up content, for the example states that it lists. Props of the
 * own snake come as messages through LocalRpc, as if they had been told by the server, and the
 * beans are plain copies of templates before the camera.
 */
using GameMessages;

namespace Game;

public partial class InGamePropsUI : IHudExample
{
    string IHudExample.Match => "online";

    IEnumerable<ExampleState> IExample.States => [new("drain", ShowDrain), new("beans", ShowBeans)];

    void IExample.ShowExample()
    {
        GiveExample(Shield, 6);
        GiveExample(Speed, 9);
    }

    /// <summary>
    /// Needs a scene that is not free single play, where Scene is null. Without a GameNetManager
    /// nothing is evaluated or sent.
    /// </summary>
    static void GiveExample(int kind, short seconds) =>
        GameNetManager.Inst?.LocalRpc(new RpcFlyBeanDevoured { slitherID = Scene!.PlayerID, flyBeanType = (byte)kind, duration = seconds });

    void ShowDrain()
    {
        GiveExample(Drain, 8);
        int skill = LocalResources.FlyBeanTypeConfigTable.Get(Drain).SkillID;
        this.Every(.1f, .15f, () => GameNetManager.Inst?.LocalRpc(
            new RpcChangingSkillSync { infos = [new ChangingSkillInfo { id = skill, infos = [new ReservedParamInfo { key = 1, value = 15 }] }] }));
    }

    /// <summary>Everything that can lie in an arena, beside the own snake.</summary>
    static void ShowBeans()
    {
        string[] looks = ["FlyBean", "FlyBeanGold", "FlyBeanLucky", "PropMagnet", "PropShield", "PropDrain", "PropSpeed", "SkillFireBall", "SkillVenom"];
        foreach ((int i, string name) in looks.Index())
        {
            SceneObject bean = Templates.Find(name)!.Copy(Scene!.m_Camera.Owner);
            // The nine looks stand 1.15 apart around the middle: the first at -4.6, the last at 8
            // * 1.15 - 4.6 = 4.6.
            bean.LocalPosition = new Vector3(i * 1.15f - 4.6f, -1.6f, 0);
            bean.Get<InGameVenom>()?.SetVenomInfo(isPlayer: false, .6f, 5);
        }
    }
}
