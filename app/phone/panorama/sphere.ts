const corners = `
  attribute vec2 corner;
  uniform vec2 reach;
  varying vec2 place;
  void main() {
    place = corner * reach;
    gl_Position = vec4(corner, 0.0, 1.0);
  }`

/** Follows each dot's ray of sight to its longitude and latitude, which are its place in the film. */
const dots = `
  precision highp float;
  uniform sampler2D film;
  uniform float yaw;
  uniform vec2 tilt;
  varying vec2 place;
  const float pi = 3.14159265;
  void main() {
    vec3 ray = vec3(place.x, place.y * tilt.x + tilt.y, tilt.x - place.y * tilt.y);
    float longitude = atan(ray.x, ray.z) + yaw;
    float latitude = atan(ray.y, length(ray.xz));
    gl_FragColor = texture2D(film, vec2(fract(0.5 + longitude / (2.0 * pi)), 0.5 - latitude / pi));
  }`

/** Half the screen's longer side at an arm's length of 1: a view of 95°. */
export const halfView = 1.09

/** Draws an equirectangular film as it is seen from its middle. Throws where the phone can't. */
export class Sphere {
  #gl: WebGLRenderingContext
  #places: Record<'reach' | 'yaw' | 'tilt', WebGLUniformLocation | null>

  constructor(canvas: HTMLCanvasElement) {
    const gl = canvas.getContext('webgl', { alpha: false, antialias: false, depth: false })
    if (!gl) throw new Error('no WebGL')
    this.#gl = gl
    const program = gl.createProgram()
    for (const [type, source] of [
      [gl.VERTEX_SHADER, corners],
      [gl.FRAGMENT_SHADER, dots],
    ] as const) {
      const shader = gl.createShader(type)!
      gl.shaderSource(shader, source)
      gl.compileShader(shader)
      gl.attachShader(program, shader)
    }
    gl.bindAttribLocation(program, 0, 'corner')
    gl.linkProgram(program)
    gl.useProgram(program)
    const place = (name: string) => gl.getUniformLocation(program, name)
    this.#places = { reach: place('reach'), yaw: place('yaw'), tilt: place('tilt') }

    // One triangle that covers the screen.
    gl.bindBuffer(gl.ARRAY_BUFFER, gl.createBuffer())
    gl.bufferData(gl.ARRAY_BUFFER, new Float32Array([-1, -1, 3, -1, -1, 3]), gl.STATIC_DRAW)
    gl.enableVertexAttribArray(0)
    gl.vertexAttribPointer(0, 2, gl.FLOAT, false, 0, 0)

    gl.bindTexture(gl.TEXTURE_2D, gl.createTexture())
    gl.texParameteri(gl.TEXTURE_2D, gl.TEXTURE_MIN_FILTER, gl.LINEAR)
    for (const side of [gl.TEXTURE_WRAP_S, gl.TEXTURE_WRAP_T])
      gl.texParameteri(gl.TEXTURE_2D, side, gl.CLAMP_TO_EDGE)
  }

  /** Takes the video's present picture. */
  take(video: HTMLVideoElement) {
    const gl = this.#gl
    gl.texImage2D(gl.TEXTURE_2D, 0, gl.RGBA, gl.RGBA, gl.UNSIGNED_BYTE, video)
  }

  draw({ yaw, pitch }: { yaw: number; pitch: number }) {
    const gl = this.#gl
    const { width, height } = gl.canvas
    const scale = halfView / Math.max(width, height)
    gl.viewport(0, 0, width, height)
    gl.uniform2f(this.#places.reach, width * scale, height * scale)
    gl.uniform1f(this.#places.yaw, yaw)
    gl.uniform2f(this.#places.tilt, Math.cos(pitch), Math.sin(pitch))
    gl.drawArrays(gl.TRIANGLES, 0, 3)
  }

  /** A film that is too large for the phone fails silently. Asking waits for the graphics, so ask once. */
  check() {
    const fault = this.#gl.getError()
    if (fault) throw new Error(`WebGL error ${fault}`)
  }

  /** A page has sixteen contexts; one more takes the oldest away from whoever uses it. */
  release() {
    if (!this.#gl.isContextLost()) this.#gl.getExtension('WEBGL_lose_context')?.loseContext()
  }
}
