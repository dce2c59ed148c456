using System.Numerics;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Archer.Eyes;
using Fletchwise.Games.Archer.Shooting;

namespace Fletchwise.Games.Archer.Mirrors;

partial class ArrowSync
{
    /// <summary>An arrow as the other player's machine is told of it. Older games read its fields by name and order.</summary>
    public sealed class SyncData
    {
        private const int LastId = 1000;
        private const float FarthestMeters = 10_000;

        private static readonly Slot<int> nextId = new(static () => 0);

        public int id;

        /// <summary>Its rotation.</summary>
        public float rx, ry, rz, rw;

        /// <summary>Where its head is.</summary>
        public float px, py, pz;

        /// <summary>It was aimed at a target, so a camera may keep to that.</summary>
        public bool cl;

        /// <summary>A camera may look from the side.</summary>
        public bool cs;

        /// <summary>It has hit something.</summary>
        public bool ih;

        /// <summary>A <see cref="HitType"/>.</summary>
        public int ht;

        /// <summary>In metres per second.</summary>
        public float sp;

        /// <summary>The turn has gone to the next shot.</summary>
        public bool dns;

        /// <summary>
        /// Whether a tree is in the camera's way, and whether the next shot may come at once; null: not known yet
        /// </summary>
        public string? act3;

        /// <summary>How it sticks in an animal, as <see cref="ArrowHold"/> reads it; null: in none</summary>
        public string[]? htai;

        /// <summary>It tells of an arrow.</summary>
        public bool inited { get; private set; }

        public Vector3 Position => new(px, py, pz);

        public Quaternion Rotation => new(rx, ry, rz, rw);

        public bool IsSound => id is >= 0 and <= LastId && SyncDataUtil.IsTurn(Rotation)
            && Position.LengthSquared() < FarthestMeters * FarthestMeters && float.IsFinite(sp)
            && (htai is null || ArrowHold.Read(htai) is not null);

        public void SetArrowCameraTemplate3(bool hasBlockByTree, bool quicklyNextShoot)
            => act3 = $"{hasBlockByTree},{quicklyNextShoot}";

        public bool HasArrowCameraTemplate3() => act3 is not null;

        /// <summary>What <see cref="act3"/> says; false, where it says nothing.</summary>
        public (bool IsBehindTree, bool IsQuick) GetArrowCameraTemplate3()
            => act3?.Split(',') is [var tree, var quick, ..]
                ? (bool.TryParse(tree, out var isBehindTree) && isBehindTree, bool.TryParse(quick, out var isQuick) && isQuick)
                : default;

        public void SetData(Arrow arrow)
        {
            if (!inited)
            {
                inited = true;
                id = nextId.Value;
                nextId.Value = id == LastId ? 0 : id + 1;
            }

            var (turn, head) = (arrow.Transform.Rotation, arrow.Head.Position);
            (rx, ry, rz, rw) = (turn.X, turn.Y, turn.Z, turn.W);
            (px, py, pz) = (head.X, head.Y, head.Z);
            (cl, ih, ht) = (arrow.canUserLockCamera, arrow.isHit, (int)arrow.hitType);
            (cs, sp, dns) = (arrow.canUseSideCamera, arrow.mySpeed, arrow.hasDoneNextShoot);
            htai = arrow.hitTargetAnimalInfo;
            if (ih && !HasArrowCameraTemplate3() && arrow.arrowCameraComp?.arrowCameraTemplate is ArrowCameraTemplate3 show)
                SetArrowCameraTemplate3(show.hasBlockByTree, show.quicklyNextShoot);
        }
    }
}
