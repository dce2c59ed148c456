namespace Fletchwise.Engine.Sound;

/// <summary>What a sound is in the mix. It decides how loud it is made and what gives way to what.</summary>
public enum MixRole { Ambience, Music, Button, Small, Call, Cue, Impact, Crowd, Shot, Blast }
