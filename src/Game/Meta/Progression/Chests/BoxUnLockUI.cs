using GameMessages;

namespace Game;

/// <summary>The popup in which a chest is unlocked. It has no template yet.</summary>
[Unbuilt]
public class BoxUnLockUI : Component
{
    public void SetInfo(BoxInfo info, BoxItemInfo box, IntCallback? onStatus, bool disableOpen) { }
}
