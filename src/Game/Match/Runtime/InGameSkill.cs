using GameMessages;

namespace Game;

/// <summary>What a skill bean does around itself. Nothing yet.</summary>
[Unbuilt]
public class InGameSkill : GameNetBehaviour
{
    public void SetInfo(FlyBeanConfigInfo config, FlyBeanInfoExtra info) { }
}
