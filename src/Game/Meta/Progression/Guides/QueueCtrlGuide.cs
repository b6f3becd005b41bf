namespace Game;

/// <summary>
/// A guide that waits for the screen. With <paramref name="clearGuideQueue"/> it drops all others
/// that wait when its turn comes, and lets only more urgent ones wait behind it.
/// </summary>
public sealed record QueueCtrlGuide(GuideType type, VoidCallback? callback, VoidCallback? hide, bool clearGuideQueue);
